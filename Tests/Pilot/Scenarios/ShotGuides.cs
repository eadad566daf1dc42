/*
 * Takes pictures of the aiming aids at shrinking distances from the cup on one hole. Run starts a
 * guest round and places the golfer with AimFrom on the line between cup and tee, or in a bunker
 * found by FindBunker. In between, it switches to a view from above, draws the guide line, lets
 * one putt roll and shows putts of wrong strength. Everything works on the golfer of the current
 * round.
 */
using System.Numerics;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Aims from a few places of the first hole, to check everything that helps a player to aim.</summary>
sealed class ShotGuides : Scenario
{
    const uint FrontNineStage = 1010;

    public override string Name => "guides";

    public override string Summary => "pictures of the aim on tee, fairway and green";

    public override string Run(GamePilot pilot)
    {
        pilot.EnterLobby();
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNineStage, 1);
        pilot.WaitUntil("the golfer aims", static () => Golfer is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CTerrain terrain = CTerrain.Instance;
        Vector3 cup = terrain.GetHolePos();
        terrain.SetSkillFieldEventSetting(1, 0);
        terrain.SetSkillFieldEvent(Golfer!, isHoleStart: true);
        // A level direction of length 1, so that a factor of 110 means 110 metres along the ground
        // plane, whatever the difference in height.
        Vector3 towardsTee = Vector3.Normalize((terrain.m_sTShotPos - cup) with { Y = 0f });
        pilot.WaitSeconds(3f);
        pilot.TakePicture("tee");
        TakePictureFromAbove(pilot, "tee-from-above");

        AimFrom(pilot, cup + towardsTee * 110f, "fairway");
        TakePictureFromAbove(pilot, "fairway-from-above");
        CGuideLine.Instance!.DrawMesh(Golfer!.m_sBallSourcePosition, cup);
        TakePictureFromAbove(pilot, "guide-line");
        // Removes the drawn line, which would otherwise be left for the pictures that follow.
        CGuideLine.Instance!.ClearMesh();
        AimFrom(pilot, FindBunker(cup), "bunker");
        AimFrom(pilot, cup + towardsTee * 24f, "chip");
        TakePictureFromAbove(pilot, "chip-from-above");
        AimFrom(pilot, cup + towardsTee * 9f, "putt");
        TakePictureFromAbove(pilot, "putt-from-above");
        Q4.CameraManager.Instance.ChangeState("FixedCamera");
        Golfer!.ShotButtonAction();
        // The picture must show the ball while it still rolls, so the wait requires the shot to be
        // in progress as well as nearly over.
        pilot.WaitUntil("the ball is about to stop",
            static () => Golfer!.PlayerState == PLAYERSTATE.PS_SHOT && CPhysics.Instance.IsAboutToStop(0.8f), 30f);
        pilot.TakePicture("rolls");
        AimFrom(pilot, cup + towardsTee * 4f, "short-putt");
        ShowStrength(pilot, 0.7f, "short-putt-too-weak");
        ShowStrength(pilot, 1.3f, "short-putt-too-strong");
        AimFrom(pilot, cup + towardsTee * 1.5f, "tap-in");
        return "done";
    }

    /// <summary>The bunker that is nearest to the cup.</summary>
    static Vector3 FindBunker(Vector3 cup)
    {
        const int DirectionCount = 32;
        // Searches in growing rings, from 5 to 149 metres in steps of one metre, so the first hit
        // is the nearest among the tested points. Each ring has 32 points, 11.25 degrees apart; i
        // = 8 lies at 90 degrees, in the direction of +Z.
        for (float distance = 5f; distance < 150f; distance++)
            for (int i = 0; i < DirectionCount; i++)
            {
                (float sin, float cos) = MathF.SinCos(i * MathF.Tau / DirectionCount);
                Vector3 point = cup + new Vector3(cos, 0f, sin) * distance;
                if (CTerrain.Instance.GetTerrainType(point) == eTERRAIN_TYPE.BUNKER) return point;
            }
        throw new PilotException("There is no bunker on this hole.");
    }

    static void TakePictureFromAbove(GamePilot pilot, string picture)
    {
        Q4.CameraManager.Instance.ChangeState("QuarterViewCamera");
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture(picture);
    }

    static void AimFrom(GamePilot pilot, Vector3 point, string picture)
    {
        CPlayer golfer = Golfer!;
        // The point's own height doesn't matter: it is put on the terrain and raised by the ball's
        // radius, so that the ball lies on the ground and not halfway in it.
        golfer.SetPosition(CTerrain.Instance.GetTerrainHeightPosition(point) + Vector3.UnitY * CConst.BALL_RADIUS);
        golfer.Reset();
        golfer.SetState(PLAYERSTATE.PS_AIM);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture(picture);
    }

    /// <param name="strength">1 for the right strength.</param>
    static void ShowStrength(GamePilot pilot, float strength, string picture)
    {
        Vector3 ball = Golfer!.m_sBallSourcePosition;
        Vector3 direction = Vector3.Normalize((CTerrain.Instance.GetHolePos() - ball) with { Y = 0f });
        // Moves only the end of the gauge, without a shot. A strength of 0.7 ends it at 70 % of
        // the default putt distance from the ball, in the direction of the cup.
        CGauge.Instance.SetPowerGaugeUI(ball, ball + direction * (strength * CGauge.Instance.m_fDefaultPuttDist));
        pilot.WaitSeconds(1f);
        pilot.TakePicture(picture);
    }

    /// <summary>
    /// Read anew on each use, and null as long as there is no current player, which is why the
    /// first wait tests it with a pattern.
    /// </summary>
    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();
}
