/*
 * Carries normal missions: loading progress and completion arrays, saving a group's count and
 * claiming one mission.
 */
namespace NetMessage;

public sealed class sGAME_REQ_MISSION_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_MISSION_INFO : Answer
{
    /// <summary>
    /// 500 progress entries against 250 completion entries, so the arrays cannot be walked with one
    /// shared index.
    /// </summary>
    public int[] missionProgressList = new int[500];
    public sbyte[] missionCompletedList = new sbyte[250];
}

public sealed class sGAME_NOT_MISSION_PROGRESS_SAVE : AsyncSocketClass
{
    public int missionGroupId;
    public int count;
}

public sealed class sGAME_REQ_MISSION_COMPLETE : AsyncSocketClass
{
    public int missionId;
}

public sealed class sGAME_ANS_MISSION_COMPLETE : Answer
{
    public int missionId;
    public List<ITEM_INFO> rewardItem = [];
}
