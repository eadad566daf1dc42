namespace Q4;

/// <content>The seasons. The rules set their length, and the server's clock decides when they end.</content>
public sealed partial class MatchModeManager
{
    /// <summary>The number of failed requests to close a season after which no more are sent.</summary>
    const int SEASON_INIT_ERROR_LIMIT = 2;

    /// <summary>What the last season has brought, until it has been shown.</summary>
    sGAME_NOT_MATCH_NEW_SEASON? mNewSeasonInfo;

    /// <summary>Whether the results of the last season have been requested, or are waiting to be shown.</summary>
    public bool SeasonInit { get; set; }

    public int SeasonInitErrorCount { get; set; }

    static DateTime Now => ServerClock.GetCurrentTime();

    MatchSeason GetSeason(DateTime time) => MatchSeason.At(time, mDefaultMatchRule.season_cycle);

    public DateTime GetSeasonStartTime() => GetSeason(Now).Start;

    public TimeSpan GetLeftSeasonTimeInTimeSpan() => GetSeason(Now).End - Now;

    public string GetLeftSeasonTime() => CUtil.GetRemainTimeText(GetLeftSeasonTimeInTimeSpan());

    /// <summary>
    /// Whether the player has no old season to close: one who has never played, or has just been moved into this season.
    /// </summary>
    public bool IsStartUser() => mMatchInfo?.lastPlayTime.ToDateTime() is not { } last || last <= TimeManager.INIT_SERVER_TIME_VALUE
        || mDefaultMatchRule.season_cycle == eMATCH_SEASON_CYCLE.WEEK && last == GetSeason(last).Start;

    /// <summary>
    /// Whether a season has certainly ended since the player's last match without being closed. The number of requests is limited, so none
    /// may be sent too early.
    /// </summary>
    public bool CheckSeasonInitialize() => !IsStartUser() && SeasonInitErrorCount < SEASON_INIT_ERROR_LIMIT
        && mDefaultMatchRule.season_cycle != eMATCH_SEASON_CYCLE.NULL
        && GetSeason(mMatchInfo!.lastPlayTime.ToDateTime()).Start < GetSeason(ServerClock.SafeServerTime).Start;

    /// <summary>Called once a second by every screen that shows the season.</summary>
    public void CloseOldSeason()
    {
        if (CheckSeasonInitialize()) Network.GAME_REQ_MATCH_SEASON_FINISH();
    }

    /// <summary>The number of seasons that have begun since the program started. Everything from the old season ends then.</summary>
    public int SeasonsBegun { get; private set; }

    public void BeginSeason(sCACHE_MATCH_INFO info)
    {
        SeasonsBegun++;
        SeasonInitErrorCount = 0;
        (m_nMyRank, m_nMyRankPercentage) = (0, 0f); // nobody has a place before his first match
        SetServerMatchData(info, isUpdate: false);
    }

    /// <summary>Whether a match is about to begin or a menu is changing. Either would close a window that opens now.</summary>
    bool IsLeaving => mMatchState == eMATCH_STATE.MATCH_STATE_READY || CEngine.Instance?.IsInGamePacketState() == true
        || UIManager.Instance?.FadeInOut?.GetFadingControl(eFadingType.fadeOut) is not null;

    /// <summary>
    /// Whether the player is looking at something else, such as a box from the shop. The menus about matches are waiting for the results.
    /// </summary>
    static bool IsBusyElsewhere => DeferredNotifications.MustWait
        && Windows.CurrentMenu is not (eMENU_MODE.MATCH_MODE or eMENU_MODE.MATCH_SWITCH_MODE or eMENU_MODE.PROGRESS);

    /// <summary>
    /// Shows the results of the last season at once if the player has asked for them. Otherwise the lobby shows them later, when no other
    /// window is open.
    /// </summary>
    public void ReceiveNewSeason(sGAME_NOT_MATCH_NEW_SEASON season)
    {
        mNewSeasonInfo = season;
        if (SeasonInit && !IsLeaving && !IsBusyElsewhere) CheckMatchSeasonInit(static () => { });
        else SeasonInit = true;
    }

    /// <summary>Calls back after the results of the last season have been shown, or at once if there are none yet.</summary>
    public void CheckMatchSeasonInit(Action callback)
    {
        if (mNewSeasonInfo is not { } season || UIWindowManager.Instance is not { } windows)
        {
            callback();
            return;
        }
        (SeasonInit, mNewSeasonInfo) = (false, null);
        windows.ShowPopupMatchModeSeasonInit(season, callback);
    }
}
