/*
 * Declares the records for missions and their progress. The INFO answer holds the full state, a
 * notification then updates one mission group at a time, and the COMPLETE requests collect the
 * rewards.
 */
namespace NetMessage;

public sealed class sGAME_REQ_USER_CRITERION_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_USER_CRITERION_INFO : Answer
{
    public USER_CRITERION_INFO userCriterionInfo = new();
    public USER_CRITERION_DAILY_LOGIN_INFO userCriterionDailyLoginInfo = new();
    /// <summary>
    /// The two lists have fixed and different lengths, 500 and 250, so an index into this one isn't
    /// necessarily valid in the other.
    /// </summary>
    public int[] eventMissionProgressList = new int[500];
    public sbyte[] eventMissionCompletedList = new sbyte[250];
}

public sealed class sGAME_REQ_USER_CRITERION_LOGIN : AsyncSocketClass;

public sealed class sGAME_ANS_USER_CRITERION_LOGIN : Answer
{
    public USER_CRITERION_DAILY_LOGIN_INFO userCriterionDailyLoginInfo = new();
}

public sealed class sGAME_NOT_USER_CRITERION_MISSION_UPDATE : AsyncSocketClass
{
    public int missionGroupID;
    public int missionCount;
}

public sealed class sGAME_REQ_USER_CRITERION_MISSION_COMPLETE : AsyncSocketClass
{
    public int missionID;
}

public sealed class sGAME_ANS_USER_CRITERION_MISSION_COMPLETE : Answer
{
    public int missionID;
    public List<ITEM_INFO> rewardItems = [];
}

/// <summary>
/// Completes several missions with one message, and its answer lists the rewards of all of them
/// together.
/// </summary>
public sealed class sGAME_REQ_USER_CRITERION_MISSION_COMPLETE_ALL : AsyncSocketClass
{
    public List<int> missionIDs = [];
}

public sealed class sGAME_ANS_USER_CRITERION_MISSION_COMPLETE_ALL : Answer
{
    public List<int> missionIDs = [];
    public List<ITEM_INFO> rewardItems = [];
}
