using System.Numerics;
using Engine;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>
/// A decent golfer: takes the aim that the game suggests, touches the shot button, and stops the gauge near the right moment.
/// </summary>
public static class ScriptedGolfer
{
    const int MaxShots = 12;

    /// <summary>The cursor's time in the middle of the zones.</summary>
    const float Middle = 3.1f;

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    /// <summary>Waits for a hole of the round and plays it.</summary>
    /// <param name="afterShot">Called with the number of each stroke when the ball is in the air.</param>
    /// <returns>The number of strokes.</returns>
    public static int PlayHole(GamePilot pilot, int hole, Action<int>? afterShot = null, Action<int>? beforeShot = null)
    {
        pilot.Until($"hole {hole} is ready",
            () => CEngine.Instance!.m_nRoundingIndex == hole && Golfer is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        for (int shot = 1; shot <= MaxShots; shot++)
        {
            string what = $"hole {hole}, shot {shot}: {Describe(Golfer!)}";
            beforeShot?.Invoke(shot);
            if (!Golfer!.IsAutoPutting()) Swing(pilot); // next to the cup, the golfer putts automatically when nobody is talking
            afterShot?.Invoke(shot);
            pilot.Until(what, static () => Golfer is not { } golfer || golfer.IsHoleOut() || golfer.PlayerState == PLAYERSTATE.PS_AIM, 60f);
            if (Golfer is not { } now || now.IsHoleOut()) return shot;
        }
        throw new PilotFault($"Hole {hole} takes more than {MaxShots} strokes.");
    }

    static string Describe(CPlayer golfer) =>
        $"{golfer.m_eClubType}, {CUtil.GetDistXZ(golfer.m_sBallSourcePosition, CTerrain.Instance.GetHolePos()):0.0} m to go";

    /// <summary>Aims halfway to the cup, because a good shot at the cup may go in.</summary>
    public static void AimShort() =>
        Target.Instance!.SetPosition(Vector3.Lerp(Golfer!.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.5f));

    /// <summary>Strikes the ball and doesn't wait for it.</summary>
    /// <param name="running">Called while the gauge is running.</param>
    public static void Swing(GamePilot pilot, Action? running = null)
    {
        pilot.Tap("BTN_SHOT");
        pilot.Wait("the swing begins", static () => Golfer!.PlayerState is PLAYERSTATE.PS_ACCURACY or >= PLAYERSTATE.PS_REPLAYSWING);
        if (Golfer!.PlayerState != PLAYERSTATE.PS_ACCURACY) return; // a putt takes one press
        running?.Invoke();
        pilot.Wait("the cursor comes back", static () => CGauge.Instance.IsGaugeShotAble()
            && CGauge.Instance.GetCursorTime() <= Middle + 0.05f);
        pilot.Press(Key.Space);
    }
}
