using Engine;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Plays a whole round as a fair golfer would: it takes the aim that the game offers, and presses the button near the right moment.</summary>
sealed class RoundOfGolf : Scenario
{
    const int MostShots = 12;

    public override string Name => "round";

    public override string Summary => "nine holes from the lobby to the score card";

    public override string Fly(GamePilot pilot)
    {
        pilot.EnterLobby();
        pilot.Seconds(1f);
        pilot.Picture("lobby");
        pilot.Tap("PlayButton");
        int holes = CTerrain.Instance.mCurStage.HoleCount;
        int strokes = 0;
        for (int hole = 1; hole <= holes; hole++)
        {
            strokes += PlayHole(pilot, hole);
            if (hole == 1) pilot.Picture("holed");
        }
        return $"{strokes} strokes on {holes} holes";
    }

    static int PlayHole(GamePilot pilot, int hole)
    {
        pilot.Until($"hole {hole} is ready", () => CEngine.Instance!.m_nRoundingIndex == hole && Golfer is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        for (int shot = 1; shot <= MostShots; shot++)
        {
            if (hole == 1) pilot.Seconds(1f);
            if (hole == 1) pilot.Picture($"aim-{shot}");
            Swing(pilot, hole == 1 ? shot : 0);
            pilot.Until($"hole {hole}, shot {shot}: {Describe()}", static () => Golfer is not { } golfer || golfer.IsHoleOut() || golfer.PlayerState == PLAYERSTATE.PS_AIM, 60f);
            if (Golfer is not { } now || now.IsHoleOut()) return shot;
        }
        throw new PilotFault($"Hole {hole} takes more than {MostShots} strokes.");
    }

    static string Describe() => Golfer is { } golfer ? $"{golfer.m_eClubType}, {CUtil.GetDistXZ(golfer.m_sBallSourcePosition, CTerrain.Instance.GetHolePos()):0.0} m to go" : "";

    static void Swing(GamePilot pilot, int pictured)
    {
        CPlayer golfer = Golfer!;
        pilot.Press(Key.Space);
        float wanted = Target.Instance!.m_fPinRatio * 100f;
        pilot.Until("", () => CGauge.Instance.m_fPowerPercent >= wanted - 1f);
        pilot.Press(Key.Space);
        if (golfer.PlayerState == PLAYERSTATE.PS_ACCURACY)
        {
            if (pictured == 1) pilot.Picture("gauge");
            pilot.Until("", static () => CGauge.Instance.IsGaugeShotAble() && CGauge.Instance.GetCursorTime() <= 3.15f);
            pilot.Press(Key.Space);
        }
        if (pictured == 0) return;
        pilot.Seconds(2.5f);
        pilot.Picture($"flight-{pictured}");
    }

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();
}
