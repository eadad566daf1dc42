using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

public sealed class ClanWorkTests : IDisposable
{
    static readonly DateTimeOffset Saturday = new(2027, 5, 1, 12, 0, 0, TimeSpan.Zero);

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void Whoever_is_in_the_lobby_when_the_clans_work_ends_sees_that_there_are_coins()
    {
        var clock = new LeapingClock();
        clock.Leap = Saturday - clock.GetUtcNow();
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        CNetwork.Instance.GAME_REQ_CLUB_MEMBER_JOIN(1, JOIN_TYPE.FREE);
        pilot.Until("the player is in the clan", static () => ClanManager.Instance.HasMyClan());
        clock.Leap += TimeSpan.FromDays(1);
        TimeManager.Instance.SetStartTimeAsLogin(clock.GetUtcNow().UtcDateTime.DBTIMESTAMP());
        pilot.Until("the badge is there", static () => TickerModel.Instance.GetNode("Club_Mission_Reward") == eTickerType.RED);
    }
}
