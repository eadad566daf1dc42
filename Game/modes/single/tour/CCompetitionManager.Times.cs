namespace Q4;

/// <content>When a tour runs, and from when on its ranks can be seen: with no round in it yet, nobody knows who is good.</content>
public sealed partial class CCompetitionManager
{
    static CGlobalDataValue? Values => CGlobalData.Instance.globalDataValue;

    /// <summary>So soon that a round begun now may come too late.</summary>
    public bool EndsSoon => ServerClock.GetRemainTime(CompetitionInfo.endTime).TotalMinutes < (Values?.TOUR_WARNING_REMAIN_TIME ?? 0);

    /// <summary>One that begins on a later day was made by a clock that went wrong: the server takes it for over, too.</summary>
    bool IsOverAt(DateTime time) => time >= TimeManager.SetTime(CompetitionInfo.endTime)
        || TimeManager.SetTime(CompetitionInfo.startTime) - time > TimeSpan.FromDays(1);

    public bool IsEndCompetition() => IsOverAt(ServerClock.GetCurrentTime());

    /// <summary>The server pays it, too: a moment earlier it would refuse, and the player would find himself in the lobby.</summary>
    public bool IsPayable => IsOverAt(ServerClock.CertainTime);

    public DateTime LatestCompetitionStartTime => TimeManager.SetTime(CompetitionInfo.lastTourPlayTime);

    /// <summary>Whether the player has played a round of any tour.</summary>
    public bool PlayEver =>
        LatestCompetitionStartTime != DateTime.MinValue && LatestCompetitionStartTime != TimeManager.INIT_SERVER_TIME_VALUE;

    public DateTime CompetitionRankingOpenTime => TimeManager.SetTime(CompetitionInfo.startTime).AddMinutes(Values?.TOUR_RANKING_OPEN ?? 0);

    public bool AreRanksOpen => PlayEver || ServerClock.GetCurrentTime() >= CompetitionRankingOpenTime;
}
