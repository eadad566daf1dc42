namespace Q4;

/// <content>The times of the season, and who may enter when.</content>
public sealed partial class TeamMatchManager
{
    const float FadeSeconds = 0.2f;

    TeamMatchTimes times = new TeamMatchSchedule().Times;

    static DateTime Now => ServerClock.GetCurrentTime();

    public bool IsSeasonOpen() => times.IsOpen(Now);

    /// <summary>Whether the interrupted match belongs to a past season.</summary>
    public bool IsRoundTooLate() => !IsSeasonOpen() || Data.SeasonId != ServerInfoData.seasonId;

    public int GetTeamMatchCurrentSeasonID() => times.SeasonAt(Now);

    /// <summary>Whether the season's results are being calculated.</summary>
    public bool CheckTeamMatchFinishTime() => times.IsFinishing(Now);

    /// <summary>
    /// Whether the next season has certainly begun on the server, too. A moment earlier, the server would still send the old one.
    /// </summary>
    public bool IsNextSeasonReady => !CheckTeamMatchFinishTime() && !times.IsFinishing(ServerClock.SafeServerTime);

    /// <summary>Whether the season that the server last sent is over. The device may have been asleep when it ended.</summary>
    public bool IsSeasonOver =>
        CheckTeamMatchFinishTime() || ServerInfoData.seasonId != 0 && ServerInfoData.seasonId < GetTeamMatchCurrentSeasonID();

    /// <summary>Whether the server has today's tickets ready.</summary>
    public bool HasNewTickets => ServerInfoData.seasonId != 0 && Now >= ServerInfoData.ticketResetDate.ToDateTime();

    /// <summary>When the season ends.</summary>
    /// <param name="isNextSeasonEndTime">Returns the start of the next season instead.</param>
    public DateTime GetTeamMatchSeasonTime(bool isNextSeasonEndTime) => isNextSeasonEndTime ? times.BreakEnd(Now) : times.FinishStart(Now);

    public DateTime GetTeamMatchShopRefreshTime() => times.NextRefresh(Now, TeamMatchSchedule.shop_reset);

    public DateTime GetTeamMatchShopLastRefreshTime() => times.LastRefresh(Now, TeamMatchSchedule.shop_reset);

    public static string GetTeamMatchRemainTimeText(DateTime teamMatchNextTime) =>
        CUtil.GetRemainTimeText(teamMatchNextTime);

    public string GetTeamMatchShopRefreshTimeText() =>
        ServerClock.GetRemainTimeString(GetTeamMatchShopRefreshTime(), eTIME_FORMAT.BUY_REMAIN);

    /// <summary>Calls back, unless the season's results are being calculated. Then the end of the season is shown instead.</summary>
    public void CheckTeamMatchFinishTimeAndRunCallback(Action? callback)
    {
        if (CheckTeamMatchFinishTime()) ShowFinish();
        else callback?.Invoke();
    }

    public void CheckTeamMatchFinishTimeAndRunMenu() => CheckTeamMatchFinishTimeAndRunCallback(() => UIWindowManager.Instance?.ChangeMenu(
        eMENU_MODE.TEAMMATCH_MAIN, new Metadata { { "savedSeasonId", Data.SeasonId } }, fadeInOutDuration: FadeSeconds));

    /// <summary>Shows the end of the season. If the next season has already begun, its menu follows at once.</summary>
    public void ShowFinish() => UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.TEAMMATCH_FINISH, new Metadata
    {
        { "nextFinishStart", GetTeamMatchSeasonTime(false) },
        { "nextSeasonReadyEnd", CheckTeamMatchFinishTime() ? GetTeamMatchSeasonTime(true) : Now },
    }, fadeInOutDuration: FadeSeconds);
}
