namespace Q4;

/// <content>What a match has changed.</content>
public sealed partial class MatchModeManager
{
    /// <summary>Setting: how many matches the player has lost in a row.</summary>
    const string StraightLose = "MATCHMODE_STRAIGHT_LOSE";

    /// <summary>How the player stands in the season; null before the server has said so.</summary>
    public sCACHE_MATCH_INFO? mMatchInfo { get; private set; }

    /// <summary>How the player stood before the last match.</summary>
    public sCACHE_MATCH_INFO? mPreviousMatchInfo { get; private set; }

    /// <summary>The player's place among all then; 0 for none.</summary>
    public int PreviousRank { get; private set; }

    /// <summary>
    /// The player has come to a grade for the first time: the lobby shows what it brings. The very first one goes without saying.
    /// </summary>
    public bool m_bIsShowGradeInfo { get; set; }

    /// <summary>What the player gets for having lost; it waits until it has been shown.</summary>
    public List<ITEM_INFO> matchLoseRewardList { get; set; } = [];

    /// <summary>What the box of a hole in one held; it waits until it has been shown.</summary>
    public List<ITEM_INFO> AceRewards { get; set; } = [];

    /// <summary>The flags that a match has brought; they wait until they have been shown.</summary>
    public int CupInFlags { get; set; }

    /// <summary>The gold for coming to a grade for the first time; it waits until it has been shown.</summary>
    public int FirstGradeGold { get; set; }

    /// <summary>The running match is an easier one, after some that were lost.</summary>
    public bool IsStraightLoseCareMode { get; set; }

    /// <summary>A match has brought coins that nobody has seen yet.</summary>
    public bool MatchCoinEarned { get; set; }

    public bool IsFirstMatchGame => mMatchInfo?.lastPlayTime.ToDateTime() == TimeManager.INIT_SERVER_TIME_VALUE;

    /// <param name="isUpdate">A match has changed it; else it is how things stand.</param>
    public void SetServerMatchData(sCACHE_MATCH_INFO info, bool isUpdate)
    {
        Remember(isUpdate ? mMatchInfo ?? info : info);
        mMatchInfo = info;
        if (isUpdate) m_nMyRank = 0; // the old place may belong to another grade
        m_bIsShowGradeInfo |= mPreviousMatchInfo is { grade: > eMATCH_GRADE.TRAINEE } before && info.grade > before.allTimeBestGrade;
        if (info.grade <= eMATCH_GRADE.SILVER && info.grade > mPreviousMatchInfo?.grade)
            Vexa.SendSingularEvent(eSINGULAR_EVENT.Grade_Match_Rookie + (info.grade - eMATCH_GRADE.ROOKIE));
        Changes.Mark();
        if (info.grade >= eMATCH_GRADE.MASTER)
            AskOwnRank(static () => (UIWindowManager.Instance?.InGame?.UiRoundResultGroup as UIRoundResultMatch)?.UpdateMasterRanking());
        Lessons.OnSetNewMatchData();
        Offers.CheckCondition(OPEN_CONDITION_CATEGORY.MATCH_GRADE, new Metadata { { "MatchGrade", info.grade } });
    }

    /// <summary>The player has another match box, or fewer coins in it.</summary>
    public void SetBox(eMATCH_BOX_TYPE type, byte level, ushort coins)
    {
        if (mMatchInfo is not { } info) return;
        (info.matchBoxType, info.matchBoxLevel, info.matchBoxCoin) = (type, level, coins);
        Changes.Mark();
    }

    /// <summary>Asks for the player's place among all.</summary>
    public static void AskOwnRank(Action done)
    {
        if (LoginData.Instance is { teamName: not "" } own) Web.GAME_REQ_USER_MATCH_RANK(own.teamName, own.playerID, isMyRank: true, done);
    }

    /// <summary>A match begins: what comes after it is compared with how things stand now.</summary>
    public void SetPreviousMatchData() => Remember(mMatchInfo);

    /// <summary>The player plays as who he was before the match.</summary>
    void Remember(sCACHE_MATCH_INFO? info)
    {
        (mPreviousMatchInfo, PreviousRank) = (info, m_nMyRank);
        if (info is not null) (Room.m_tMyPlayer.grade, Room.m_tMyPlayer.matchLadderPoint) = (info.grade, info.ladderPoint);
    }

    static string StraightLoseKey => ServerFolder.KeyOf($"{StraightLose}{Login.playerID}");

    public static int LosingStreak => Settings.Current.GetInt(StraightLoseKey);

    public static void OnAccountReset() => Settings.Current.Delete(StraightLoseKey);

    /// <summary>A draw leaves the streak as it was. So does giving up: nobody gets a kinder opponent by leaving others.</summary>
    public static void CountResult(eRESULT result)
    {
        if (result is eRESULT.WINNER or eRESULT.LOSE)
            Settings.Current.Set(StraightLoseKey, result == eRESULT.WINNER ? 0 : LosingStreak + 1);
    }

    public bool IsMatchCoinBoxReceivedPossible() =>
        mMatchInfo is { } info && MatchCoinManager.Instance.MatchCoin.boxCoinMax is > 0 and var full && info.matchBoxCoin >= full;

    public void ClearMatchLoseRewardList() => matchLoseRewardList = [];

    /// <summary>What nobody waited for is in the bag, but belongs to no later match.</summary>
    public void ForgetPresents() => (matchLoseRewardList, AceRewards, CupInFlags, FirstGradeGold) = ([], [], 0, 0);
}
