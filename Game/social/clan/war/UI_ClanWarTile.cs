namespace Plumefrolic;

/// <summary>
/// The lobby's entry to the clan war, with the current phase and its remaining time. It is locked for players without a clan.
/// </summary>
public sealed class UI_ClanWarTile : Component
{
    /// <summary>Seconds between requests, however long the server takes to begin the next phase.</summary>
    const float RequestInterval = 10f;

    public SceneObject m_ClanWarLock;
    public SceneObject m_ClanWarState;
    public Q4Text m_ClanWarStateText;
    public SceneObject m_Time;

    /// <summary>Shown while the game can be played.</summary>
    public SceneObject m_Running;
    public Q4Text m_Left;

    SecondTicker ticker;
    float requestTimer;

    /// <summary>Hides the entry from guests, who have no clan menu.</summary>
    protected override void OnEnabled()
    {
        Object.Active = UIWindowManager.HasMenu(eMENU_MODE.CLAN);
        if (Object.Active) Refresh();
    }

    protected override void OnFrame()
    {
        requestTimer -= Clock.RealDelta;
        if (ticker.HasTicked()) Refresh();
    }

    void Refresh()
    {
        bool hasClan = Clans.HasMyClan();
        (m_ClanWarLock.Active, m_ClanWarState.Active) = (!hasClan, hasClan);
        if (!hasClan)
        {
            m_Time.Active = false;
            return;
        }
        m_ClanWarStateText.TextKey = GetClanWarStateText(War.ClanUIInfo?.scheduleInfo.scheduleInfo);
        TimeSpan timeLeft = War.ClanUIInfo is { } game ? ServerClock.GetRemainTime(TimeManager.SetTime(game.scheduleInfo.nextEventTime))
            : TimeSpan.Zero;
        (m_Time.Active, m_Running.Active) = (timeLeft > TimeSpan.Zero, War.IsPlayTime);
        m_Left.text = TimeManager.GetRemainTimeString(timeLeft, eTIME_FORMAT.BUY_REMAIN);
        if (timeLeft > TimeSpan.Zero || requestTimer > 0f || !Network.IsLobbyServerReady) return;
        requestTimer = RequestInterval;
        Network.GAME_REQ_CLUB_WAR_MAIN();
    }

    static string GetClanWarStateText(CLUB_WAR_SCHEDULE? schedule) => schedule?.seasonPeriod switch
    {
        eCLUB_WAR_SEASON_PERIOD.READY => "CLUB_WAR_LOBBY_SEASON_READY",
        eCLUB_WAR_SEASON_PERIOD.OPEN => schedule.gamePeriod switch
        {
            eCLUB_WAR_GAME_PERIOD.MATCHING => "CLUB_WAR_LOBBY_GAME_MATCHING",
            eCLUB_WAR_GAME_PERIOD.PLAYING => "CLUB_WAR_LOBBY_GAME_PLAYING",
            eCLUB_WAR_GAME_PERIOD.CLEANING => "CLUB_WAR_LOBBY_GAME_CLEANING",
            eCLUB_WAR_GAME_PERIOD.BREAK => "CLUB_WAR_LOBBY_GAME_BREAK",
            _ => "CLUB_WAR_LOBBY_GAME_FIRST",
        },
        eCLUB_WAR_SEASON_PERIOD.CLEANNING => "CLUB_WAR_LOBBY_SEASON_CLEANING",
        eCLUB_WAR_SEASON_PERIOD.BREAK => "CLUB_WAR_LOBBY_SEASON_BREAK",
        _ => "CLUB_WAR_LOBBY_SEASON_FIRST",
    };

    public void OnClickClanWar()
    {
        if (Clans.HasMyClan()) Windows.ChangeToClanWar();
        else Windows.ShowInstancePopup("CLUB_WAR_LOBBY_MESSAGE");
    }
}
