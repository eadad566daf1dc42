using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

/// <summary>The real game on the first hole of a practice round, without a window, at the moment when the golfer aims.</summary>
public abstract class GolferTest : IDisposable
{
    const uint FrontNine = 1010;

    protected GolferTest()
    {
        Pilot = new GamePilot(new PilotOptions(), static _ => { });
        Pilot.EnterLobby();
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNine, 1);
        Pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
    }

    protected GamePilot Pilot { get; }

    protected static CPlayer Golfer => CPlayerManager.CurPlayerInstance()!;

    protected static Vector3 Cup => CTerrain.Instance.GetHolePos();

    protected static Camera MainCamera => Q4.CameraManager.Instance.MainCamera!;

    public void Dispose()
    {
        Pilot.Dispose();
        RayWorld.Current = new RayWorld(); // a bridge or a wall that a test has built isn't part of the next one's course
        GC.SuppressFinalize(this);
    }

    /// <summary>Starts another round with the given golfer, which then still has to load.</summary>
    protected void BeginRound(eCHAR_TYPE golfer, uint course = FrontNine, byte hole = 1)
    {
        CEngine.Instance!.EndGame();
        Pilot.WaitUntil("the round is over", static () => GamePilot.IsInLobby);
        CEngine.Instance.StartGuestPlay(golfer, course, hole);
    }

    /// <summary>Puts the ball at the given distance from the cup in metres, and lets the golfer aim there.</summary>
    protected static void PlaceBall(float distance)
    {
        Vector3 directionToTee = Vector3.Normalize((CTerrain.Instance.m_sTShotPos - Cup) with { Y = 0f });
        PlaceBall(CTerrain.Instance.GetTerrainHeightPosition(Cup + directionToTee * distance));
    }

    protected static void PlaceBall(Vector3 ground)
    {
        Golfer.SetPosition(ground + Vector3.UnitY * CConst.BALL_RADIUS);
        Golfer.Reset();
        Golfer.SetState(PLAYERSTATE.PS_AIM);
    }

    /// <summary>Makes the ground lift the camera, which then stays there while the golfer aims.</summary>
    protected void RaiseCamera()
    {
        Q4.CameraManager cameraManager = Q4.CameraManager.Instance;
        cameraManager.ChangeState("TempCamera");
        cameraManager.MovePos(Golfer.GetBallPos() - Vector3.UnitY * 2f);
        Pilot.WaitSeconds(1f);
        Golfer.SetState(PLAYERSTATE.PS_AIM);
        Pilot.WaitSeconds(2f);
    }

    /// <summary>Puts an obstacle into the ball's way, solid from one side. It disappears with the hole.</summary>
    protected static void AddObstacle(string name, string layer, params Vector3[] corners)
    {
        var obstacle = new SceneObject(name) { Active = false, Layer = Layers.Number(layer) };
        obstacle.Add<MeshCollider>().Corners = corners;
        obstacle.Active = true;
    }

    /// <summary>Builds a wall across the way from the ball to the given foot, solid from both sides.</summary>
    protected static void AddWall(string name, string layer, Vector3 foot, float height)
    {
        Vector3 side = Vector3.Cross(BallMaths.UnitXZ(foot - Golfer.GetBallPos()), Vector3.UnitY) * 20f, top = foot
            + Vector3.UnitY * height;
        Vector3[] triangles = [foot - side, top - side, top + side, foot - side, top + side, foot + side];
        AddObstacle(name, layer, [.. triangles, .. Enumerable.Reverse(triangles)]);
    }

    /// <summary>Presses like a player: once to swing, and except for putts once more when the cursor reaches the given zone.</summary>
    protected void Swing(eIMPACT_ZONE zone = eIMPACT_ZONE.PERFECT)
    {
        if (!Q4.CameraManager.Instance.IsFixedCam) Golfer.ShotButtonAction(); // from the map, the first press only leads back
        Golfer.ShotButtonAction();
        if (Golfer.PlayerState == PLAYERSTATE.PS_AIM) Golfer.ShotButtonAction(); // from above, the first press only leads back to the ball
        Pilot.WaitUntil("the gauge runs or the putt is on its way", static () => Golfer.PlayerState is PLAYERSTATE.PS_ACCURACY
            or PLAYERSTATE.PS_REPLAYSWING);
        if (Golfer.PlayerState != PLAYERSTATE.PS_ACCURACY) return;
        Pilot.WaitUntil("the cursor comes back", static () => CGauge.Instance.IsGaugeShotAble());
        CGauge.Instance.ChangeCursorTime(zone, 0.5f, left: true);
        Golfer.ShotButtonAction();
    }

    protected void WaitForRest() =>
        Pilot.WaitUntil("the ball rests", static () => Golfer.IsHoleOut() || Golfer.PlayerState == PLAYERSTATE.PS_AIM, 90f);
}
