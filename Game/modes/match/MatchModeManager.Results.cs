namespace Q4;

/// <content>What a match has changed.</content>
public sealed partial class MatchModeManager
{
    /// <summary>Setting: how many matches the player has lost in a row.</summary>
    const string LosingStreakSetting = "MATCHMODE_STRAIGHT_LOSE";

    /// <summary>How the player stands in the season; null before the server has said so.</summary>
    public sCACHE_MATCH_INFO? mMatchInfo { get; private set; }

    /// <summary>How the player stood before the last match.</summary>
    public sCACHE_MATCH_INFO? mPreviousMatchInfo { get; private set; }

    /// <summary>The player's place among all then; 0 for none.</summary>
    public int PreviousRank { get; private set; }

    /// <summary>
    /// Whether the player has reached a grade for the first time, so that the lobby shows what it offers. The lowest grade isn't announced.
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

    /// <summary>Whether the current match is an easier one, after several defeats.</summary>
    public bool IsStraightLoseCareMode { get; set; }

    /// <summary>Whether a match has earned coins that haven't been shown yet.</summary>
    public bool MatchCoinEarned { get; set; }

    public bool IsFirstMatchGame => mMatchInfo?.lastPlayTime.ToDateTime() == TimeManager.INIT_SERVER_TIME_VALUE;

    /// <param name="isUpdate">Whether a match has changed the values.</param>
    public void SetServerMatchData(sCACHE_MATCH_INFO info, bool isUpdate)
    {
        SetPreviousInfo(isUpdate ? mMatchInfo ?? info : info);
        mMatchInfo = info;
        if (isUpdate) m_nMyRank = 0; // the old place may belong to another grade
        m_bIsShowGradeInfo |= mPreviousMatchInfo is { grade: > eMATCH_GRADE.TRAINEE } previousInfo
            && info.grade > previousInfo.allTimeBestGrade;
        if (info.grade <= eMATCH_GRADE.SILVER && info.grade > mPreviousMatchInfo?.grade)
            Vexa.SendSingularEvent(eSINGULAR_EVENT.Grade_Match_Rookie + (info.grade - eMATCH_GRADE.ROOKIE));
        Changes.Mark();
        if (info.grade >= eMATCH_GRADE.MASTER)
            RequestOwnRank(
                static () => (UIWindowManager.Instance?.InGame?.UiRoundResultGroup as UIRoundResultMatch)?.UpdateMasterRanking());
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

    public static void RequestOwnRank(Action onDone)
    {
        if (LoginData.Instance is { teamName: not "" } login)
            Web.GAME_REQ_USER_MATCH_RANK(login.teamName, login.playerID, isMyRank: true, onDone);
    }

    /// <summary>Remembers the state at the start of a match, for comparison afterwards.</summary>
    public void SetPreviousMatchData() => SetPreviousInfo(mMatchInfo);

    /// <summary>The player keeps the old grade and points until the match is over.</summary>
    void SetPreviousInfo(sCACHE_MATCH_INFO? info)
    {
        (mPreviousMatchInfo, PreviousRank) = (info, m_nMyRank);
        if (info is not null) (Room.m_tMyPlayer.grade, Room.m_tMyPlayer.matchLadderPoint) = (info.grade, info.ladderPoint);
    }

    static string LosingStreakKey => ServerFolder.GetSettingKey($"{LosingStreakSetting}{Login.playerID}");

    public static int LosingStreak => Settings.Current.GetInt(LosingStreakKey);

    public static void OnAccountReset() => Settings.Current.Delete(LosingStreakKey);

    /// <summary>A draw doesn't change the streak. Nor does giving up, so that nobody gets an easier opponent that way.</summary>
    public static void UpdateLosingStreak(eRESULT result)
    {
        if (result is eRESULT.WINNER or eRESULT.LOSE)
            Settings.Current.Set(LosingStreakKey, result == eRESULT.WINNER ? 0 : LosingStreak + 1);
    }

    public bool IsMatchCoinBoxReceivedPossible() =>
        mMatchInfo is { } info && MatchCoinManager.Instance.MatchCoin.boxCoinMax is > 0 and var full && info.matchBoxCoin >= full;

    public void ClearMatchLoseRewardList() => matchLoseRewardList = [];

    /// <summary>Rewards that haven't been shown are in the bag already, and must not appear after a later match.</summary>
    public void ClearPendingRewards() => (matchLoseRewardList, AceRewards, CupInFlags, FirstGradeGold) = ([], [], 0, 0);
}
