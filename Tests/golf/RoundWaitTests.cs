/*
 * Takes away something that a running round depends on, and checks how the round goes on. The
 * constructor has already started the round, so each test first waits for the moment at which its
 * loss matters.
 */
using NetMessage;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

/// <summary>What a round waits for may never come. Then the round must continue, or lead back to the lobby.</summary>
public sealed class RoundWaitTests : IDisposable
{
    const uint FrontNine = 1010;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public RoundWaitTests()
    {
        pilot.EnterLobby();
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNine, 1);
    }

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void A_golfer_that_never_loads_ends_the_round()
    {
        pilot.WaitUntil("the golfer is created", static () => CPlayerManager.MyPlayerInstance() is not null, 60f);
        // The golfer exists by now but isn't waited for any further, so without a ball it never
        // counts as loaded. The round must give up with exactly one error.
        CPlayerManager.MyPlayerInstance()!.m_CBall = null;
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        Assert.Contains("golfer never loaded", Assert.Single(pilot.Errors));
    }

    [Fact]
    public void A_hole_ends_even_if_nobody_stages_it()
    {
        pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        // Removed before the first stroke, so the whole hole is played without it. Here the round
        // must go on to hole 2 without any error.
        CameraDirection.Instance!.Object.Destroy();
        ScriptedGolfer.PlayHole(pilot, 1);
        pilot.WaitUntil("the next hole begins", static () => CEngine.Instance!.m_nRoundingIndex == 2, 60f);
        Assert.Empty(pilot.Errors);
    }
}
