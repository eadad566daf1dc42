/*
 * Carries two kinds of event mission. Daily ones travel as DAILY_MISSION_INFO records, while the
 * others use number arrays for progress and completion, with notices that save a count for a
 * mission group.
 */
namespace NetMessage;

public sealed class sGAME_REQ_EVENT_DAILY_MISSION_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_EVENT_DAILY_MISSION_INFO : Answer
{
    public List<DAILY_MISSION_INFO> eventDailyMissionInfos = [];
}

public sealed class sGAME_REQ_EVENT_DAILY_MISSION_COMPLETE : AsyncSocketClass
{
    public int missionId;
}

public sealed class sGAME_ANS_EVENT_DAILY_MISSION_COMPLETE : Answer
{
    public DAILY_MISSION_INFO eventDailyMissionInfo = new();
    public List<ITEM_INFO> rewardInfo = [];
}

public sealed class sGAME_NOT_EVENT_DAILY_MISSION_UPDATE : AsyncSocketClass
{
    public DAILY_MISSION_INFO missionInfo = new();
}

public sealed class sGAME_REQ_EVENT_MISSION_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_EVENT_MISSION_INFO : Answer
{
    public int[] eventMissionProgressList = new int[500];
    /// <summary>
    /// Half as long as the progress array, so one index does not fit both: 300 is valid above but
    /// throws IndexOutOfRangeException here.
    /// </summary>
    public sbyte[] eventMissionCompletedList = new sbyte[250];
}

public sealed class sGAME_NOT_EVENT_MISSION_PROGRESS_SAVE : AsyncSocketClass
{
    /// <summary>
    /// Progress is saved per group, while completion below is requested per mission, so the two ids
    /// are not interchangeable.
    /// </summary>
    public int missionGroupId;
    public int count;
}

public sealed class sGAME_REQ_EVENT_MISSION_COMPLETE : AsyncSocketClass
{
    public int missionId;
}

public sealed class sGAME_ANS_EVENT_MISSION_COMPLETE : Answer
{
    public int missionId;
    public List<ITEM_INFO> rewardItem = [];
}
