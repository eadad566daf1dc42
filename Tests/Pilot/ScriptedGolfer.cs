using System.Numerics;
using Engine;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>
/// A decent golfer: takes the aim that the game suggests, touches the shot button, and stops the gauge near the right moment.
/// </summary>
public static class ScriptedGolfer
{
    const int MaxStrokes = 12;

    /// <summary>The cursor's time in the middle of the zones.</summary>
    const float PerfectCursorTime = 3.1f;

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    /// <summary>Waits for a hole of the round and plays it.</summary>
    /// <param name="onBallInAir">Called with the number of each stroke when the ball is in the air.</param>
    /// <returns>The number of strokes.</returns>
    public static int PlayHole(GamePilot pilot, int hole, Action<int>? onBallInAir = null, Action<int>? onBeforeStroke = null)
    {
        pilot.WaitUntil($"hole {hole} is ready",
            () => CEngine.Instance!.m_nRoundingIndex == hole && Golfer is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        for (int stroke = 1; stroke <= MaxStrokes; stroke++)
        {
            string description = $"hole {hole}, shot {stroke}: {Describe(Golfer!)}";
            onBeforeStroke?.Invoke(stroke);
            if (!Golfer!.IsAutoPutting()) Swing(pilot); // next to the cup, the golfer putts automatically when nobody is talking
            onBallInAir?.Invoke(stroke);
            pilot.WaitUntil(description, static () => Golfer is not { } golfer || golfer.IsHoleOut()
                || golfer.PlayerState == PLAYERSTATE.PS_AIM, 60f);
            if (Golfer is not { } currentGolfer || currentGolfer.IsHoleOut()) return stroke;
        }
        throw new PilotException($"Hole {hole} takes more than {MaxStrokes} strokes.");
    }

    static string Describe(CPlayer golfer) =>
        $"{golfer.m_eClubType}, {CUtil.GetDistXZ(golfer.m_sBallSourcePosition, CTerrain.Instance.GetHolePos()):0.0} m to go";

    /// <summary>Aims halfway to the cup, because a good shot at the cup may go in.</summary>
    public static void AimShort() =>
        Target.Instance!.SetPosition(Vector3.Lerp(Golfer!.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.5f));

    /// <summary>Strikes the ball and doesn't wait for it.</summary>
    /// <param name="onGaugeRunning">Called while the gauge is running.</param>
    public static void Swing(GamePilot pilot, Action? onGaugeRunning = null)
    {
        pilot.Tap("BTN_SHOT");
        pilot.WaitSilently("the swing begins", static () => Golfer!.PlayerState is PLAYERSTATE.PS_ACCURACY
            or >= PLAYERSTATE.PS_REPLAYSWING);
        if (Golfer!.PlayerState != PLAYERSTATE.PS_ACCURACY) return; // a putt takes one press
        onGaugeRunning?.Invoke();
        pilot.WaitSilently("the cursor comes back", static () => CGauge.Instance.IsGaugeShotAble()
            && CGauge.Instance.GetCursorTime() <= PerfectCursorTime + 0.05f);
        pilot.Press(Key.Space);
    }
}
