using System.Numerics;
using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Plays single shots of a practice round on the first hole, from any place that a scenario needs.</summary>
public static class PlacedShot
{
    public const uint FrontNineStage = 1010;

    public static CPlayer Golfer => CPlayerManager.CurPlayerInstance()!;

    /// <summary>Starts the hole again, from the lobby or out of a round.</summary>
    public static void StartRound(GamePilot pilot, eCHAR_TYPE golfer = eCHAR_TYPE.D01)
    {
        if (CSceneMgr.Instance.CurrentScene is SceneMainGame) CEngine.Instance!.EndGame();
        pilot.WaitSilently("the lobby is open", static () => GamePilot.IsInLobby);
        CEngine.Instance!.StartGuestPlay(golfer, FrontNineStage, 1);
        pilot.WaitSilently("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
    }

    /// <summary>Puts the ball at the given distance from the cup in metres, or on the tee for 0.</summary>
    public static void PlaceBall(float distanceToCup)
    {
        CTerrain terrain = CTerrain.Instance;
        Vector3 cup = terrain.GetHolePos();
        Vector3 towardsTee = Vector3.Normalize((terrain.m_sTShotPos - cup) with { Y = 0f });
        Vector3 ballPosition = terrain.GetTerrainHeightPosition(cup + towardsTee * distanceToCup) + Vector3.UnitY * CConst.BALL_RADIUS;
        Golfer.SetPosition(distanceToCup == 0f ? CTerrain.INVALID_POSITION : ballPosition);
        Golfer.Reset();
        Golfer.SetState(PLAYERSTATE.PS_AIM);
    }

    /// <summary>Moves the camera, which stays there until the golfer does something else.</summary>
    public static void PlaceCamera(Vector3 point, Vector3 target)
    {
        Q4.CameraManager cameraManager = Q4.CameraManager.Instance;
        cameraManager.ChangeState("TempCamera");
        cameraManager.MovePos(point);
        cameraManager.LookAtPos(target);
    }

    /// <summary>Gives the hole the skill of a course, halfway to the green, where it catches every ball that passes.</summary>
    public static void AddCourseSkill(COURSE course)
    {
        CTerrain terrain = CTerrain.Instance;
        Vector3 cup = terrain.GetHolePos();
        Vector3 towardsTee = Vector3.Normalize((terrain.m_sTShotPos - cup) with { Y = 0f });
        new SceneObject("unique_skill_C01").Transform.Position = terrain.GetTerrainHeightPosition(cup + towardsTee * 55f)
            + Vector3.UnitY * 12f;
        new SceneObject("unique_skill_C01_target").Transform.Position = cup + towardsTee * 12f;
        terrain.InitHole();
        CPhysics.Instance.InitHole();
        CPhysics.Instance.m_eCourse = course;
        (SkillSetting.Instance.COURSESKILL_RADIUS, SkillSetting.Instance.COURSESKILL_HEIGHT) = (12f, 30f);
    }

    /// <summary>Strikes the ball, perfectly by default, and waits for the next shot or until the ball is in the cup.</summary>
    /// <returns>How the swing was staged.</returns>
    public static SHOTDIRECTION Strike(GamePilot pilot, eIMPACT_ZONE zone = eIMPACT_ZONE.PERFECT)
    {
        pilot.WaitSeconds(0.3f);
        Golfer.ShotButtonAction();
        if (Golfer.PlayerState == PLAYERSTATE.PS_AIM) Golfer.ShotButtonAction();
        if (Golfer.PlayerState == PLAYERSTATE.PS_ACCURACY)
        {
            pilot.WaitSilently("the gauge can be stopped", static () => CGauge.Instance.IsGaugeShotAble());
            CGauge.Instance.ChangeCursorTime(zone, 0f, true);
            Golfer.ShotButtonAction();
        }
        pilot.WaitSilently("the ball is on its way", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        SHOTDIRECTION staging = Golfer.Swing.m_eShotDirection;
        pilot.WaitSilently("the ball rests", static () => Golfer.PlayerState is PLAYERSTATE.PS_AIM or PLAYERSTATE.PS_HOLEIN, 90f);
        return staging;
    }
}
