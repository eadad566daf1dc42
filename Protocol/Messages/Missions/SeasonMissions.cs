/*
 * Carries season missions: loading them, saving a group's count, claiming one and resetting the
 * season. The info and reset answers have the same fields, so a reset can be loaded by the same
 * steps as a first read.
 */
namespace NetMessage;

public sealed class sGAME_REQ_SEASON_MISSION_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_SEASON_MISSION_INFO : Answer
{
    public short season;
    public int[] seasonMissionProgressList = new int[500];
    public sbyte[] seasonMissionCompletedList = new sbyte[250];
    public DBTIMESTAMP nextResetTime = new();
}

public sealed class sGAME_NOT_SEASON_MISSION_PROGRESS_SAVE : AsyncSocketClass
{
    public int missionGroupId;
    public int count;
}

public sealed class sGAME_REQ_SEASON_MISSION_COMPLETE : AsyncSocketClass
{
    public int missionId;
}

public sealed class sGAME_ANS_SEASON_MISSION_COMPLETE : Answer
{
    public int missionId;
    public List<ITEM_INFO> rewardItem = [];
}

public sealed class sGAME_REQ_SEASON_MISSION_RESET_SEASON : AsyncSocketClass;

public sealed class sGAME_ANS_SEASON_MISSION_RESET_SEASON : Answer
{
    /// <summary>
    /// Compare with the stored season before merging anything, since progress from another season
    /// does not belong with these arrays.
    /// </summary>
    public short season;
    public int[] seasonMissionProgressList = new int[500];
    public sbyte[] seasonMissionCompletedList = new sbyte[250];
    public DBTIMESTAMP nextResetTime = new();
}
