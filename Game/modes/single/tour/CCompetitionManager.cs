namespace Q4;

/// <summary>
/// The tour: a day of rounds against the same rivals, in a grade and a tier. The best round counts. At the end the server pays the rank
/// and draws the next tour, a tier higher, lower or the same.
/// </summary>
public sealed partial class CCompetitionManager : Singleton<CCompetitionManager>
{
    List<CCompetitionReward> m_sCompetitionRewardList = [];
    List<CCompetitionCourse> m_sCompetitionCourseList = [];
    List<CCompetitionRule> m_competitionRuleList = [];
    List<CCompetitionCourseInfo> m_competitionCourseInfoList = [];

    /// <summary>All tiers, the lowest first.</summary>
    public IReadOnlyList<CCompetitionCourseInfo> CourseInfoList => m_competitionCourseInfoList;

    /// <summary>The tour is over, and its end hasn't been shown yet.</summary>
    public bool m_bCompetitionEnd;

    public long[] competitionUniqueIdGroup = new long[SIZE_DEFINE.MAX_TOUR_RANK_COUNT];

    /// <summary>Without a number until the player begins a first tour.</summary>
    public TOUR_INFO CompetitionInfo { get; private set; } = new();

    /// <summary>What the last tour brought; null if nothing.</summary>
    public sGAME_ANS_TOUR_START? EndReward { get; set; }

    public void Parse()
    {
        m_sCompetitionRewardList = BinaryParser.StartLoadData<CCompetitionReward>("TOUR_REWARD_TABLE_data");
        m_sCompetitionCourseList = BinaryParser.StartLoadData<CCompetitionCourse>("TOUR_COURSE_TABLE_data");
        m_competitionRuleList = BinaryParser.StartLoadData<CCompetitionRule>("TOUR_RULE_TABLE_data");
        m_competitionCourseInfoList = BinaryParser.StartLoadData<CCompetitionCourseInfo>("TOUR_COURSE_INFO_TABLE_data");
    }

    /// <summary>A new tour has other rivals, whose results aren't known yet.</summary>
    public void SetCompetition(TOUR_INFO tour, long[] rivals)
    {
        if (tour.tourUniqueId != CompetitionInfo.tourUniqueId) ForgetRanks();
        (CompetitionInfo, competitionUniqueIdGroup) = (tour, rivals);
    }

    /// <summary>Another account has other rivals, even on the same tour.</summary>
    public void ResetMemoryData()
    {
        (CompetitionInfo, EndReward, m_bCompetitionEnd) = (new TOUR_INFO(), null, false);
        ForgetRanks();
    }

    /// <summary>
    /// Whether there is something to do on the tour: start a new one, collect a prize, or finish today's mission while there are rounds
    /// left. Always false if the mode is still locked.
    /// </summary>
    public bool NotificationCompetition =>
        (IsEndCompetition() || GetCompetitionRemainPlayCount() != 0 && !Missions.IsReadyRewardDailyMissionAsType(eMISSION_TYPE.TOUR))
        && UIWindowManager.Instance?.GetMenuOpenConditions(eMENU_MODE.TOUR_MODE) == true;

    public bool IsFirstStartCompetition() => CompetitionInfo.tourUniqueId == 0;

    public List<CCompetitionReward> GetCompetitionRewardList(eTOUR_GRADE grade, byte tier) =>
        m_sCompetitionRewardList.FindAll(row => row.grade == grade && row.tier == tier);

    public CCompetitionReward? GetCompetitionReward(eTOUR_GRADE grade, byte tier, int rank) =>
        m_sCompetitionRewardList.Find(row => row.grade == grade && row.tier == tier && rank >= row.minRank && rank <= row.maxRank);

    public CCompetitionRule? GetCompetitionRule() => GetCompetitionRule((eTOUR_GRADE)CompetitionInfo.grade, CompetitionInfo.tier);

    public CCompetitionRule? GetCompetitionRule(eTOUR_GRADE grade, byte tier) =>
        m_competitionRuleList.Find(row => row.grade == grade && row.tier == tier);

    public CCompetitionCourse? GetCompetitionCourse() => m_sCompetitionCourseList.Find(row => row.courseId == CompetitionInfo.courseId);

    public uint GetPlayingStageIndex() => GetCompetitionCourse()?.stageId ?? 0;

    /// <summary>The player's golfers, in turn order.</summary>
    public List<eCHAR_TYPE> GetTeam() => Golfers.GetCharacterDeck(eDeckType.competition);

    /// <summary>The change of tier if the tour ends with this place.</summary>
    public eTIER_STATE GetTierChangeState(eTOUR_GRADE grade, byte tier, int myRank)
    {
        if (GetCompetitionRule(grade, tier) is not { } rule) return eTIER_STATE.NONE;
        if (myRank > rule.tierUpRank) return rule.tierDownRank != 0 && myRank >= rule.tierDownRank ? eTIER_STATE.DOWN : eTIER_STATE.NONE;
        return CheckTierUpByMatchProgress(grade, tier) ? eTIER_STATE.UP : eTIER_STATE.UP_FAIL;
    }

    /// <summary>Whether the player's progress in ranked matches is enough to leave a tier by a good place.</summary>
    public bool CheckTierUpByMatchProgress(eTOUR_GRADE grade, byte tier) =>
        GetCompetitionRule(grade, tier) is { } rule && Matches.mGradeRewardProgress >= rule.tierUpMatchProgress;

    /// <summary>The missing progress in ranked matches, as a text.</summary>
    public string GetTierUpTip(eTOUR_GRADE grade, byte tier) => CTextData.GetTextFormat("TOUR_RESULT_KEEPING_GOLD_V",
        CUtil.GetCharGradeStr(Matches.GetMatchGradeRewardData((uint)(GetCompetitionRule(grade, tier)?.tierUpMatchProgress ?? 0))?.grade
            ?? default));

    /// <summary>-1 for no limit.</summary>
    public int GetCompetitionRemainPlayCount() => GetCompetitionRule() switch
    {
        null => 0,
        { limitPlayCount: -1 } => -1,
        { } rule => Math.Max(rule.limitPlayCount - CompetitionInfo.playCnt, 0),
    };

    /// <summary>Makes sure that there is a tour to show, and then continues.</summary>
    public void PacketProcess(Action onDone, Action onRefused)
    {
        if (!IsFirstStartCompetition())
        {
            m_bCompetitionEnd = IsPayable;
            onDone();
            return;
        }
        StartNextTour(onDone, () =>
        {
            UIWindowManager.Instance?.GetPopup<UILobbyModeSelect>()?.OnClose();
            onRefused();
        });
    }

    /// <summary>Has the server pay the tour that has ended, and draw the next.</summary>
    public static void StartNextTour(Action onDone, Action? onRefused = null) => Network.GAME_REQ_TOUR_START().Await(onDone, onRefused);

    /// <summary>The server has started a round.</summary>
    public void OnRoundStarted(DBTIMESTAMP time, byte playCount) =>
        (CompetitionInfo.lastTourPlayTime, CompetitionInfo.playCnt) = (time, playCount);

    /// <summary>
    /// Saves a round if it is better than the best so far: by strokes, then by bird points, then by fewer golfers. A round that ends after
    /// the tour doesn't count, on the server either.
    /// </summary>
    /// <returns>Whether it is the best now.</returns>
    public bool RefreshRoundResult(sGAME_ANS_SINGLE_GAME_RESULT result)
    {
        if (IsEndCompetition()) return false;
        TOUR_INFO best = CompetitionInfo;
        var newResult = (result.totalScore, -result.birdPoint, (int)result.charCnt);
        if (newResult.CompareTo((best.tourScore, -best.birdPoint, best.charCnt)) >= 0) return false;
        (best.tourScore, best.birdPoint, best.charCnt) = ((short)result.totalScore, (ushort)result.birdPoint, result.charCnt);
        for (int i = 0; i < Math.Min(result.charDeck.Count, best.charDeck.Length); i++) best.charDeck[i] = (byte)result.charDeck[i];
        VexaSocialManager.Instance.SubmitLeaderboardScore(best.grade, best.tourScore, best.birdPoint);
        return true;
    }
}
