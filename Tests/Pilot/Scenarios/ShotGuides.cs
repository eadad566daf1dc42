using System.Numerics;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Aims from a few places of the first hole, to check everything that helps a player to aim.</summary>
sealed class ShotGuides : Scenario
{
    const uint FrontNine = 1010;

    public override string Name => "guides";

    public override string Summary => "pictures of the aim on tee, fairway and green";

    public override string Fly(GamePilot pilot)
    {
        pilot.EnterLobby();
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNine, 1);
        pilot.Until("the golfer aims", static () => Golfer is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CTerrain terrain = CTerrain.Instance;
        Vector3 cup = terrain.GetHolePos();
        terrain.SetSkillFieldEventSetting(1, 0);
        terrain.SetSkillFieldEvent(Golfer!, first: true);
        Vector3 back = Vector3.Normalize((terrain.m_sTShotPos - cup) with { Y = 0f });
        pilot.Seconds(3f);
        pilot.Picture("tee");
        FromAbove(pilot, "tee-from-above");

        AimFrom(pilot, cup + back * 110f, "fairway");
        FromAbove(pilot, "fairway-from-above");
        CGuideLine.Instance!.DrawMesh(Golfer!.m_sBallSourcePosition, cup);
        FromAbove(pilot, "guide-line");
        CGuideLine.Instance!.ClearMesh();
        AimFrom(pilot, Bunker(cup), "bunker");
        AimFrom(pilot, cup + back * 24f, "chip");
        FromAbove(pilot, "chip-from-above");
        AimFrom(pilot, cup + back * 9f, "putt");
        FromAbove(pilot, "putt-from-above");
        Q4.CameraManager.Instance.ChangeState("FixedCamera");
        Golfer!.ShotButtonAction();
        pilot.Until("the ball is about to stop",
            static () => Golfer!.PlayerState == PLAYERSTATE.PS_SHOT && CPhysics.Instance.IsAboutToStop(0.8f), 30f);
        pilot.Picture("rolls");
        AimFrom(pilot, cup + back * 4f, "short-putt");
        AimFrom(pilot, cup + back * 1.5f, "tap-in");
        return "done";
    }

    /// <summary>The bunker that is nearest to the cup.</summary>
    static Vector3 Bunker(Vector3 cup)
    {
        const int Directions = 32;
        for (float away = 5f; away < 150f; away++)
            for (int i = 0; i < Directions; i++)
            {
                (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Directions);
                Vector3 point = cup + new Vector3(cos, 0f, sin) * away;
                if (CTerrain.Instance.GetTerrainType(point) == eTERRAIN_TYPE.BUNKER) return point;
            }
        throw new PilotFault("There is no bunker on this hole.");
    }

    static void FromAbove(GamePilot pilot, string picture)
    {
        Q4.CameraManager.Instance.ChangeState("QuarterViewCamera");
        pilot.Seconds(1.5f);
        pilot.Picture(picture);
    }

    static void AimFrom(GamePilot pilot, Vector3 point, string picture)
    {
        CPlayer golfer = Golfer!;
        golfer.SetPosition(CTerrain.Instance.GetTerrainHeightPosition(point) + Vector3.UnitY * CConst.BALL_RADIUS);
        golfer.Reset();
        golfer.SetState(PLAYERSTATE.PS_AIM);
        pilot.Seconds(1.5f);
        pilot.Picture(picture);
    }

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();
}
