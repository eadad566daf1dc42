/*
 * Completes several missions in one exchange, with a separate pair of types for daily, weekly,
 * normal, event and season missions. The daily and weekly requests carry no ids, so the handler
 * has to choose the missions; the other three name them. The answers share one shape, and their
 * missionIds tell which missions were completed, so read those rather than the ids that were sent.
 */
namespace NetMessage;

public sealed class sGAME_REQ_MISSION_DAILY_COMPLETE_ALL : AsyncSocketClass;

public sealed class sGAME_ANS_MISSION_DAILY_COMPLETE_ALL : Answer
{
    public List<int> missionIds = [];
    public List<List<ITEM_INFO>> rewardItem = [];
}

public sealed class sGAME_REQ_MISSION_WEEKLY_COMPLETE_ALL : AsyncSocketClass;

public sealed class sGAME_ANS_MISSION_WEEKLY_COMPLETE_ALL : Answer
{
    public List<int> missionIds = [];
    public List<List<ITEM_INFO>> rewardItem = [];
}

public sealed class sGAME_REQ_MISSION_COMPLETE_ALL : AsyncSocketClass
{
    public List<int> missionIds = [];
}

public sealed class sGAME_ANS_MISSION_COMPLETE_ALL : Answer
{
    public List<int> missionIds = [];
    public List<List<ITEM_INFO>> rewardItem = [];
}

public sealed class sGAME_REQ_EVENT_MISSION_COMPLETE_ALL : AsyncSocketClass
{
    public List<int> missionIds = [];
}

public sealed class sGAME_ANS_EVENT_MISSION_COMPLETE_ALL : Answer
{
    public List<int> missionIds = [];
    public List<List<ITEM_INFO>> rewardItem = [];
}

public sealed class sGAME_REQ_SEASON_MISSION_COMPLETE_ALL : AsyncSocketClass
{
    public List<int> missionIds = [];
}

public sealed class sGAME_ANS_SEASON_MISSION_COMPLETE_ALL : Answer
{
    public List<int> missionIds = [];
    public List<List<ITEM_INFO>> rewardItem = [];
}
