/*
 * Checks that menus left open across the end of a tour, an invitational week or a team match
 * season move on to the next one by themselves or at the next state change. Server and game keep
 * separate times: the server follows the shared clock object, the game follows TimeManager. End
 * sets both, with the server two seconds behind, and the tests then wait until the new period's
 * data has arrived.
 */
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>
/// A player who is watching when something ends must be paid and led on, even if the game's clock is slightly ahead. Then, the server would
/// refuse, or report the old state.
/// </summary>
public sealed class SeasonTurnTests : IDisposable
{
    static readonly DateTimeOffset Wednesday = new(2027, 5, 5, 12, 0, 0, TimeSpan.Zero);

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    readonly LeapingClock clock = new();

    public SeasonTurnTests()
    {
        // Must come before StartServer, so that the server opens its first tour, week and season
        // for this date and not for today.
        clock.Leap = Wednesday - clock.GetUtcNow();
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
    }

    public void Dispose() => pilot.Dispose();

    static UIWindowManager Windows => UIWindowManager.Instance!;

    /// <summary>Sets the clocks so that the season is over for the game now, and for the server in two seconds.</summary>
    void End(DateTime end)
    {
        // Adds to the leap because the clock's reading includes it already. With the clock at
        // 10:00:00 and an end at 10:05:00, the leap grows by 4:58, which leaves the server two
        // seconds short of the end that the game has reached.
        clock.Leap += end.AddSeconds(-2) - clock.GetUtcNow().UtcDateTime;
        TimeManager.Instance.SetStartTimeAsLogin(end.DBTIMESTAMP());
    }

    [Fact]
    public void A_tour_ends_and_the_next_begins()
    {
        CCompetitionManager tour = CCompetitionManager.Instance;
        Windows.ChangeMenu(eMENU_MODE.TOUR_MODE);
        pilot.Until("a tour begins", static () => Windows.GetPopup<UICompetitionStartPopup>() is not null);
        UICompetition menu = Windows.GetMenu<UICompetition>()!;
        menu.SetState(UICompetition.STATE.MAIN);
        // Read before the end, because the same property later holds the next tour's number.
        int turn = tour.CompetitionInfo.turn;
        End(tour.CompetitionInfo.endTime.ToDateTime());
        pilot.Until("it ends", () => menu.m_currentState == UICompetition.STATE.END);
        menu.SetState(UICompetition.STATE.FINAL);
        pilot.Until("the next one is drawn", () => tour.CompetitionInfo.turn == turn + 1);
    }

    [Theory]
    [InlineData(eMENU_MODE.TOUR_OPEN_INVITATIONAL)]
    [InlineData(eMENU_MODE.TOUR_ENTRANCE)]
    public void An_invitational_week_ends_and_the_next_begins(eMENU_MODE place)
    {
        OpenInvitationalManager week = OpenInvitationalManager.Instance;
        Windows.ChangeMenu(place);
        // Waits for the network sequence to finish as well, so that no earlier answer is still
        // pending when the clocks jump.
        pilot.Until("the week is known", () => week.IsRunning && Windows.CurrentMenu == place && !CNetwork.Instance.mSeqProcess.IsWait);
        Windows.GetPopup<UI_OpenInvitationalStartPopup>()?.OnClose();
        DateTime end = week.MainInfo.nextSeasonEndTime.ToDateTime();
        End(end);
        pilot.Until("the next one is known", () => week.MainInfo.nextSeasonEndTime.ToDateTime() > end);
        // Compares both at once: the player must still be in the same menu, and no message box may
        // have reported a refusal.
        Assert.Equal((place, null), (Windows.CurrentMenu, Windows.GetPopup<UIMessageBoxOK>()));
    }

    [Fact]
    public void A_team_match_season_ends_and_the_next_begins()
    {
        TeamMatchManager teams = TeamMatchManager.Instance;
        Windows.ChangeMenu(eMENU_MODE.TEAMMATCH_MAIN);
        pilot.Until("the season is known", () => teams.ServerInfoData.seasonId != 0 && Windows.CurrentMenu == eMENU_MODE.TEAMMATCH_MAIN);
        int season = teams.ServerInfoData.seasonId;
        DateTime next = teams.GetTeamMatchSeasonTime(isNextSeasonEndTime: true);
        // This first jump must bring up the settling menu. The second then starts from there and
        // covers the remaining five minutes.
        End(next.AddMinutes(-5));
        pilot.Until("the season is being settled", static () => Windows.GetMenu<UITeamMatchFinish>() is not null);
        End(next);
        pilot.Until("the menu is back", static () => Windows.GetMenu<UITeamMatchMain>() is not null);
        Assert.Equal(season + 1, teams.ServerInfoData.seasonId);
    }
}
