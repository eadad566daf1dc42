/*
 * Plays the end of a tour, an invitational week and a team match season while the player is
 * watching. The constructor puts the server's clock on a fixed Wednesday and enters the lobby.
 * Each test then opens a menu, notes the current period, calls End and waits for the next period.
 * The clock object is shared with the server, so changing its offset moves the time of the running
 * server.
 */
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>
/// A player who is watching when something ends must be paid and led on, even if the game's clock is slightly ahead. Then, the server would
/// refuse, or report the old state.
/// </summary>
public sealed class SeasonEndTests : IDisposable
{
    static readonly DateTimeOffset Wednesday = new(2027, 5, 5, 12, 0, 0, TimeSpan.Zero);

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    readonly AdjustableClock clock = new();

    public SeasonEndTests()
    {
        // Adds up to Wednesday noon UTC, and is set before the server starts so that the server
        // begins on that date.
        clock.Offset = Wednesday - clock.GetUtcNow();
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
    }

    public void Dispose() => pilot.Dispose();

    static UIWindowManager Windows => UIWindowManager.Instance!;

    /// <summary>Sets the clocks so that the season is over for the game now, and for the server in two seconds.</summary>
    void End(DateTime end)
    {
        // The reading already contains the current offset, so only the missing difference is
        // added. If the clock reads 12:00:00 and the end is 15:00:00, the offset grows by 2:59:58:
        // the server is at 14:59:58, the game at 15:00:00.
        clock.Offset += end.AddSeconds(-2) - clock.GetUtcNow().UtcDateTime;
        TimeManager.Instance.SetStartTimeAsLogin(end.DBTIMESTAMP());
    }

    [Fact]
    public void A_tour_ends_and_the_next_begins()
    {
        CCompetitionManager tour = CCompetitionManager.Instance;
        Windows.ChangeMenu(eMENU_MODE.TOUR_MODE);
        pilot.WaitUntil("a tour begins", static () => Windows.GetPopup<UICompetitionStartPopup>() is not null);
        UICompetition menu = Windows.GetMenu<UICompetition>()!;
        menu.SetState(UICompetition.STATE.MAIN);
        int tourNumber = tour.CompetitionInfo.turn;
        End(tour.CompetitionInfo.endTime.ToDateTime());
        pilot.WaitUntil("it ends", () => menu.m_currentState == UICompetition.STATE.END);
        menu.SetState(UICompetition.STATE.FINAL);
        pilot.WaitUntil("the next one is drawn", () => tour.CompetitionInfo.turn == tourNumber + 1);
    }

    [Theory]
    [InlineData(eMENU_MODE.TOUR_OPEN_INVITATIONAL)]
    [InlineData(eMENU_MODE.TOUR_ENTRANCE)]
    public void An_invitational_week_ends_and_the_next_begins(eMENU_MODE menuMode)
    {
        OpenInvitationalManager invitational = OpenInvitationalManager.Instance;
        Windows.ChangeMenu(menuMode);
        pilot.WaitUntil("the week is known", () => invitational.IsRunning && Windows.CurrentMenu == menuMode
            && !CNetwork.Instance.mSeqProcess.IsWait);
        Windows.GetPopup<UI_OpenInvitationalStartPopup>()?.OnClose();
        // Kept before the clocks move, since the wait below recognises the next week by an end
        // later than this one.
        DateTime end = invitational.MainInfo.nextSeasonEndTime.ToDateTime();
        End(end);
        pilot.WaitUntil("the next one is known", () => invitational.MainInfo.nextSeasonEndTime.ToDateTime() > end);
        Assert.Equal((menuMode, null), (Windows.CurrentMenu, Windows.GetPopup<UIMessageBoxOK>()));
    }

    [Fact]
    public void A_team_match_season_ends_and_the_next_begins()
    {
        TeamMatchManager teamMatches = TeamMatchManager.Instance;
        Windows.ChangeMenu(eMENU_MODE.TEAMMATCH_MAIN);
        pilot.WaitUntil("the season is known", () => teamMatches.ServerInfoData.seasonId != 0
            && Windows.CurrentMenu == eMENU_MODE.TEAMMATCH_MAIN);
        int seasonId = teamMatches.ServerInfoData.seasonId;
        DateTime nextSeasonEnd = teamMatches.GetTeamMatchSeasonTime(isNextSeasonEndTime: true);
        // The season turns in two jumps: five minutes before the end the settling menu must
        // appear, and at the end itself the main menu must return with the next season.
        End(nextSeasonEnd.AddMinutes(-5));
        pilot.WaitUntil("the season is being settled", static () => Windows.GetMenu<UITeamMatchFinish>() is not null);
        End(nextSeasonEnd);
        pilot.WaitUntil("the menu is back", static () => Windows.GetMenu<UITeamMatchMain>() is not null);
        Assert.Equal(seasonId + 1, teamMatches.ServerInfoData.seasonId);
    }
}
