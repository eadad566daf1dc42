namespace Q4;

/// <content>The times of the tour, and when its ranking becomes visible. At first there are no rounds to rank.</content>
public sealed partial class CCompetitionManager
{
    static CGlobalDataValue? Values => CGlobalData.Instance.globalDataValue;

    /// <summary>Whether a round that begins now may finish too late.</summary>
    public bool EndsSoon => ServerClock.GetRemainTime(CompetitionInfo.endTime).TotalMinutes < (Values?.TOUR_WARNING_REMAIN_TIME ?? 0);

    /// <summary>
    /// A tour that begins on a later day was created while the server's clock was wrong. The server treats it as finished, too.
    /// </summary>
    bool IsOverAt(DateTime time) => time >= TimeManager.SetTime(CompetitionInfo.endTime)
        || TimeManager.SetTime(CompetitionInfo.startTime) - time > TimeSpan.FromDays(1);

    public bool IsEndCompetition() => IsOverAt(ServerClock.GetCurrentTime());

    /// <summary>
    /// Whether the tour has certainly ended on the server, too. A moment earlier it would refuse the prize, and the player would return to
    /// the lobby.
    /// </summary>
    public bool IsPayable => IsOverAt(ServerClock.SafeServerTime);

    public DateTime LatestCompetitionStartTime => TimeManager.SetTime(CompetitionInfo.lastTourPlayTime);

    /// <summary>Whether the player has played a round of any tour.</summary>
    public bool PlayEver =>
        LatestCompetitionStartTime != DateTime.MinValue && LatestCompetitionStartTime != TimeManager.INIT_SERVER_TIME_VALUE;

    public DateTime CompetitionRankingOpenTime => TimeManager.SetTime(CompetitionInfo.startTime).AddMinutes(Values?.TOUR_RANKING_OPEN ?? 0);

    public bool AreRanksOpen => PlayEver || ServerClock.GetCurrentTime() >= CompetitionRankingOpenTime;
}
