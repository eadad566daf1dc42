using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

public sealed class ClanWorkTests : IDisposable
{
    static readonly DateTimeOffset Saturday = new(2027, 5, 1, 12, 0, 0, TimeSpan.Zero), Monday = new(2027, 5, 3, 0, 0, 0, TimeSpan.Zero);

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    LeapingClock JoinClan()
    {
        var clock = new LeapingClock();
        clock.Leap = Saturday - clock.GetUtcNow();
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        CNetwork.Instance.GAME_REQ_CLUB_MEMBER_JOIN(1, JOIN_TYPE.FREE);
        pilot.Until("the player is in the clan", static () => ClanManager.Instance.HasMyClan());
        return clock;
    }

    /// <summary>By Saturday the clan has earned something.</summary>
    UI_ClanCoOpMission OpenTasks()
    {
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.CLAN);
        pilot.Until("the clan's menu is open", static () => UIWindowManager.Instance.GetMenu<UI_Clan>() is not null);
        UI_Clan menu = UIWindowManager.Instance.GetMenu<UI_Clan>()!;
        menu.SetTab(TAB_DEFINE.CoOpMission);
        UI_ClanCoOpMission tasks = menu.Object.GetAllBelow<UI_ClanCoOpMission>(hidden: true).Single();
        pilot.Until("there are coins", () => tasks.totalClubCoin.Content != "0");
        return tasks;
    }

    static void Leap(LeapingClock clock, int days)
    {
        clock.Leap += TimeSpan.FromDays(days);
        TimeManager.Instance.SetStartTimeAsLogin(clock.GetUtcNow().UtcDateTime.DBTIMESTAMP());
    }

    [Fact]
    public void A_player_who_is_in_the_lobby_when_the_clans_work_ends_sees_that_there_are_coins()
    {
        Leap(JoinClan(), days: 1);
        pilot.Until("the badge is there", static () => TickerModel.Instance.GetNode("Club_Mission_Reward") == eTickerType.RED);
    }

    /// <summary>It was Saturday when the computer fell asleep: on Monday the clan works as it did, but has done nothing yet.</summary>
    [Fact]
    public void A_computer_that_wakes_up_in_the_next_round_of_work_shows_how_far_that_one_is()
    {
        LeapingClock clock = JoinClan();
        UI_ClanCoOpMission tasks = OpenTasks();
        Leap(clock, days: 2);
        pilot.Until("there are none yet", () => tasks.totalClubCoin.Content == "0");
    }

    /// <summary>
    /// A game whose clock is a moment fast would ask too early, and then show the last round's coins until the player looks elsewhere.
    /// </summary>
    [Fact]
    public void A_player_who_sees_the_next_round_of_work_begin_sees_what_is_done_of_that_one()
    {
        LeapingClock clock = JoinClan();
        UI_ClanCoOpMission tasks = OpenTasks();
        clock.Leap += Monday - TimeSpan.FromSeconds(2) - clock.GetUtcNow();
        TimeManager.Instance.SetStartTimeAsLogin(Monday.UtcDateTime.DBTIMESTAMP());
        pilot.Until("there are no coins yet", () => tasks.totalClubCoin.Content == "0", 60f);
    }
}
