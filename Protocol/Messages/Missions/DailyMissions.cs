/*
 * Carries daily and weekly missions, which follow the same path with separate types: an info
 * request loads the list, a complete request claims one mission by id, and update notices replace
 * a single entry. The approach progress request reports a mission kind instead of an id.
 */
namespace NetMessage;

public sealed class sGAME_REQ_MISSION_DAILY_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_MISSION_DAILY_INFO : Answer
{
    public List<MISSION_DAILY_INFO> missionDailyInfo = [];
}

public sealed class sGAME_REQ_MISSION_DAILY_COMPLETE : AsyncSocketClass
{
    public int missionID;
}

public sealed class sGAME_ANS_MISSION_DAILY_COMPLETE : Answer
{
    public int missionID;
    public List<ITEM_INFO> rewardInfo = [];
}

/// <summary>
/// Holds one mission record, not the list, so the receiver has to find the matching entry and
/// replace it.
/// </summary>
public sealed class sGAME_NOT_MISSION_DAILY_UPDATE : AsyncSocketClass
{
    public MISSION_DAILY_INFO missionDailyInfo = new();
}

public sealed class sGAME_REQ_MISSION_WEEKLY_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_MISSION_WEEKLY_INFO : Answer
{
    public List<MISSION_WEEKLY_INFO> missionWeeklyInfo = [];
}

public sealed class sGAME_REQ_MISSION_WEEKLY_COMPLETE : AsyncSocketClass
{
    public int missionID;
}

public sealed class sGAME_ANS_MISSION_WEEKLY_COMPLETE : Answer
{
    public int missionID;
    public List<ITEM_INFO> rewardInfo = [];
}

public sealed class sGAME_NOT_MISSION_WEEKLY_UPDATE : AsyncSocketClass
{
    public MISSION_WEEKLY_INFO missionWeeklyInfo = new();
}

public sealed class sGAME_REQ_MISSION_APPROACH_PROGRESS : AsyncSocketClass
{
    public eAPPROACH_MISSION missionType;
}

/// <summary>
/// Returns no progress value of its own.
/// </summary>
public sealed class sGAME_ANS_MISSION_APPROACH_PROGRESS : Answer;
