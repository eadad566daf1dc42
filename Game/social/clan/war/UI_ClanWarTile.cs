namespace Plumefrolic;

/// <summary>The lobby's way to the war of the player's clan, and how long it still runs; between two games, when it goes on.</summary>
public sealed class UI_ClanWarTile : Component
{
    /// <summary>The server isn't asked more often, however long it takes to begin the next part.</summary>
    const float BetweenQuestions = 10f;

    public SceneObject m_Tile;
    public SceneObject m_Time;

    /// <summary>There while the clans play.</summary>
    public SceneObject m_Running;
    public Q4Text m_Left;

    SecondHand clock;
    float untilQuestion;

    protected override void OnStarted() => m_Tile.Get<UIMiniTooltipLauncher>()!.tooltipUpdateText = static () => CTextData.GetText(
        War.ClanUIInfo is not { } game ? "CLUB_WAR_BEGINNING"
        : War.IsPlayTime && game.opponentClub.clubUniqueId > 0 ? "CLUB_WAR_PLAYING" : UI_ClanWarMain.TextOf(game.scheduleInfo.scheduleInfo));

    protected override void OnEnabled() => Look();

    protected override void OnFrame()
    {
        untilQuestion -= Clock.RealDelta;
        if (clock.Ticks()) Look();
    }

    void Look()
    {
        m_Tile.Active = Clans.HasMyClan();
        if (!m_Tile.Active) return;
        TimeSpan left = War.ClanUIInfo is { } game ? ServerClock.GetRemainTime(TimeManager.SetTime(game.scheduleInfo.nextEventTime)) : TimeSpan.Zero;
        (m_Time.Active, m_Running.Active) = (left > TimeSpan.Zero, War.IsPlayTime);
        m_Left.text = TimeManager.GetRemainTimeString(left, eTIME_FORMAT.TIME_EVENT);
        if (left > TimeSpan.Zero || untilQuestion > 0f || !Network.IsAtHome) return;
        untilQuestion = BetweenQuestions;
        Network.GAME_REQ_CLUB_WAR_MAIN();
    }

    public void OnClickClanWar() => UIWindowManager.Instance?.ChangeToClanWar();
}
