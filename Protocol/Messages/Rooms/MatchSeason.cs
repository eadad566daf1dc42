/*
 * Carries match season state, its end and its rewards. A new season notice pairs the previous
 * season's standing with the fresh sCACHE_MATCH_INFO, so old results can be shown before the new
 * state takes over.
 */
namespace NetMessage;

public sealed class sGAME_REQ_MATCH_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_MATCH_INFO : Answer
{
    public sCACHE_MATCH_INFO matchInfo = new();
}

public sealed class sGAME_REQ_MATCH_SEASON_FINISH : AsyncSocketClass;

public sealed class sGAME_ANS_MATCH_SEASON_FINISH : Answer;

public sealed class sGAME_NOT_MATCH_NEW_SEASON : AsyncSocketClass
{
    public eMATCH_GRADE lastGrade;
    public byte lastGradeLevel;
    public byte lastScalp;
    /// <summary>
    /// The best standing is kept apart from the final one, since a player can end a season below
    /// the peak.
    /// </summary>
    public eMATCH_GRADE lastBestGrade;
    public byte lastBestGradeLevel;
    public byte lastBestScalp;
    public sCACHE_MATCH_INFO newSeasonMatchInfo = new();
    public List<List<ITEM_INFO>> seasonBoxRewards = [];
}

public sealed class sGAME_REQ_WIN_BOX_OPEN : AsyncSocketClass;

public sealed class sGAME_ANS_WIN_BOX_OPEN : Answer
{
    public DBTIMESTAMP winBoxTimerStartTime = new();
    public DBTIMESTAMP lastWinBoxOpenTime = new();
    /// <summary>
    /// A ushort, so at most 65535, while the balance in remainGold is an int.
    /// </summary>
    public ushort gold;
    public int remainGold;
    public byte boxRewardCnt;
    /// <summary>
    /// Always created with 20 slots, so read boxRewardCnt, not the array length, for the number of
    /// rewards.
    /// </summary>
    public ITEM_INFO[] boxRewards = NewRecords.Array<ITEM_INFO>(20);
}

public sealed class sGAME_REQ_GET_MATCH_PROGRESS_REWARD : AsyncSocketClass
{
    public eMATCH_GRADE grade;
    public ushort LP;
}

public sealed class sGAME_ANS_GET_MATCH_PROGRESS_REWARD : Answer
{
    public ushort rewardIdx;
    public List<List<ITEM_INFO>> rewardItems = [];
}
