using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A computer with an empty battery, which has got the right time from the network while the game was open.</summary>
public sealed class CorrectedClockTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void Days_missed_only_by_a_wrong_clock_cost_nothing()
    {
        var clock = new AdjustableClock { Offset = TimeSpan.FromDays(-3650) };
        (CNetwork network, ContinueLoginEventManager loginStreaks) = (CNetwork.Instance, ContinueLoginEventManager.Instance);
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        network.GAME_REQ_CONTINUE_LOGIN_CHANGE(eCHAR_TYPE.D01);
        network.GAME_REQ_CONTINUE_LOGIN_COMPLETE(eCHAR_TYPE.D01, 1);
        pilot.WaitUntil("the first prize is taken", () => loginStreaks.CurrentReceivedDay == 1);
        clock.Offset = default;
        network.GAME_REQ_SERVER_TIME();
        pilot.WaitUntil("the clock is right", () => TimeManager.Instance.GetCurrentTime() > clock.GetUtcNow().UtcDateTime.AddDays(-1));
        pilot.WaitUntil("the next prize waits", loginStreaks.CheckReceive);
    }
}
