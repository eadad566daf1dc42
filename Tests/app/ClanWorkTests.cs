using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

public sealed class ClanWorkTests : IDisposable
{
    static readonly DateTimeOffset Saturday = new(2027, 5, 1, 12, 0, 0, TimeSpan.Zero), Monday = new(2027, 5, 3, 0, 0, 0, TimeSpan.Zero);

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    AdjustableClock JoinClan()
    {
        var clock = new AdjustableClock();
        clock.Offset = Saturday - clock.GetUtcNow();
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        CNetwork.Instance.GAME_REQ_CLUB_MEMBER_JOIN(1, JOIN_TYPE.FREE);
        pilot.WaitUntil("the player is in the clan", static () => ClanManager.Instance.HasMyClan());
        return clock;
    }

    /// <summary>Opens the clan's missions. By Saturday, the clan has earned some coins.</summary>
    UI_ClanCoOpMission OpenMissions()
    {
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.CLAN);
        pilot.WaitUntil("the clan's menu is open", static () => UIWindowManager.Instance.GetMenu<UI_Clan>() is not null);
        UI_Clan menu = UIWindowManager.Instance.GetMenu<UI_Clan>()!;
        menu.SetTab(TAB_DEFINE.CoOpMission);
        UI_ClanCoOpMission missions = menu.Object.GetAllInChildren<UI_ClanCoOpMission>(includeHidden: true).Single();
        pilot.WaitUntil("there are coins", () => missions.totalClubCoin.Content != "0");
        return missions;
    }

    static void AdvanceDays(AdjustableClock clock, int days)
    {
        clock.Offset += TimeSpan.FromDays(days);
        TimeManager.Instance.SetStartTimeAsLogin(clock.GetUtcNow().UtcDateTime.DBTIMESTAMP());
    }

    [Fact]
    public void A_player_in_the_lobby_sees_the_coins_when_the_clans_work_ends()
    {
        AdvanceDays(JoinClan(), days: 1);
        pilot.WaitUntil("the badge is there", static () => TickerModel.Instance.GetNode("Club_Mission_Reward") == eTickerType.RED);
    }

    /// <summary>The computer fell asleep on Saturday. On Monday the clan has the same work again, but hasn't done anything yet.</summary>
    [Fact]
    public void After_sleep_the_current_rounds_progress_is_shown()
    {
        AdjustableClock clock = JoinClan();
        UI_ClanCoOpMission missions = OpenMissions();
        AdvanceDays(clock, days: 2);
        pilot.WaitUntil("there are none yet", () => missions.totalClubCoin.Content == "0");
    }

    /// <summary>
    /// A game whose clock is slightly ahead would ask too early, and then show the last round's coins until the player looks elsewhere.
    /// </summary>
    [Fact]
    public void A_new_round_of_work_shows_its_own_progress()
    {
        AdjustableClock clock = JoinClan();
        UI_ClanCoOpMission missions = OpenMissions();
        clock.Offset += Monday - TimeSpan.FromSeconds(2) - clock.GetUtcNow();
        TimeManager.Instance.SetStartTimeAsLogin(Monday.UtcDateTime.DBTIMESTAMP());
        pilot.WaitUntil("there are no coins yet", () => missions.totalClubCoin.Content == "0", 60f);
    }
}
