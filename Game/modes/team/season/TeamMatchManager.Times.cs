namespace Q4;

/// <content>The season's clock, and who may come in when.</content>
public sealed partial class TeamMatchManager
{
    const float FadeSeconds = 0.2f;

    TeamMatchTimes times = new TeamMatchSchedule().Times;

    static DateTime Now => ServerClock.GetCurrentTime();

    public bool IsSeasonOpen() => times.IsOpen(Now);

    /// <summary>The match that was cut off belongs to a season that is over.</summary>
    public bool IsRoundTooLate() => !IsSeasonOpen() || Data.SeasonId != ServerInfoData.seasonId;

    public int GetTeamMatchCurrentSeasonID() => times.SeasonAt(Now);

    /// <summary>Whether the season is being reckoned up.</summary>
    public bool CheckTeamMatchFinishTime() => times.IsFinishing(Now);

    /// <summary>The next season has begun for the server, too: a moment earlier it would still tell of the last one.</summary>
    public bool IsReckonedUp => !CheckTeamMatchFinishTime() && !times.IsFinishing(ServerClock.CertainTime);

    /// <summary>What the server has told of the season holds no more. The player may have slept through its end.</summary>
    public bool IsSeasonOver =>
        CheckTeamMatchFinishTime() || ServerInfoData.seasonId != 0 && ServerInfoData.seasonId < GetTeamMatchCurrentSeasonID();

    /// <summary>The server has today's tickets ready.</summary>
    public bool HasNewTickets => ServerInfoData.seasonId != 0 && Now >= ServerInfoData.ticketResetDate.ToDateTime();

    /// <summary>When the season ends.</summary>
    /// <param name="isNextSeasonEndTime">When the next one begins instead.</param>
    public DateTime GetTeamMatchSeasonTime(bool isNextSeasonEndTime) => isNextSeasonEndTime ? times.ReadyEnd(Now) : times.FinishStart(Now);

    public DateTime GetTeamMatchShopRefreshTime() => times.NextRefresh(Now, TeamMatchSchedule.shop_reset);

    public DateTime GetTeamMatchShopLastRefreshTime() => times.LastRefresh(Now, TeamMatchSchedule.shop_reset);

    public static string GetTeamMatchRemainTimeText(DateTime teamMatchNextTime) =>
        CUtil.GetRemainTimeText(teamMatchNextTime);

    public string GetTeamMatchShopRefreshTimeText() =>
        ServerClock.GetRemainTimeString(GetTeamMatchShopRefreshTime(), eTIME_FORMAT.BUY_REMAIN);

    /// <summary>Goes on, unless the season is being reckoned up: then that is shown.</summary>
    public void CheckTeamMatchFinishTimeAndRunCallback(Action? callback)
    {
        if (CheckTeamMatchFinishTime()) ShowFinish();
        else callback?.Invoke();
    }

    public void CheckTeamMatchFinishTimeAndRunMenu() => CheckTeamMatchFinishTimeAndRunCallback(() => UIWindowManager.Instance?.ChangeMenu(
        eMENU_MODE.TEAMMATCH_MAIN, new Metadata { { "savedSeasonId", Data.SeasonId } }, fadeInOutDuration: FadeSeconds));

    /// <summary>If the next season runs already, it leads there at once.</summary>
    public void ShowFinish() => UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.TEAMMATCH_FINISH, new Metadata
    {
        { "nextFinishStart", GetTeamMatchSeasonTime(false) },
            { "nextSeasonReadyEnd", CheckTeamMatchFinishTime() ? GetTeamMatchSeasonTime(true) : Now },
    }, fadeInOutDuration: FadeSeconds);
}
