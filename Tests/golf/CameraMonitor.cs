using System.Numerics;
using Engine;
using pv;

namespace Plumefrolic.Tests;

/// <summary>Watches the camera of a round in every frame, and notes where it dives, jumps or loses a ball that has come down.</summary>
sealed class CameraMonitor : Component
{
    /// <summary>In metres. A gliding camera moves nearly as far as in the frame before.</summary>
    const float MaxJump = 1f;

    const float MaxSecondsWithoutBall = 0.7f;

    Vector3 position;
    Vector3? movement;
    Vector3 direction;
    float secondsWithoutBall;

    public List<string> Faults { get; } = [];

    /// <summary>The camera has its final place at the end of a frame, so it is read at the beginning of the next one.</summary>
    protected override void OnFrame()
    {
        if (Q4.CameraManager.Instance.MainCamera is not { } camera
            || CPlayerManager.CurPlayerInstance() is not { PlayerState: > PLAYERSTATE.PS_INIT and < PLAYERSTATE.PS_HOLEOUT } golfer)
        {
            direction = Vector3.Zero;
            return;
        }
        (Vector3 lastPosition, Vector3 lastDirection) = (position, direction);
        (position, direction) = (camera.Transform.Position, camera.Transform.Forward);
        if (position.Y < CTerrain.Instance.GetTerrainHeight(position) + 0.05f) AddFault(golfer, "in the ground");
        if (IsEnclosed(position)) AddFault(golfer, "in a tree");
        bool isCut = lastDirection == Vector3.Zero || Dissolve.OldPictureOpacity > 0f
            || CameraDirection.Instance is { IsPresetShown: true };
        (Vector3? lastMovement, movement) = (movement, isCut ? null : position - lastPosition);
        if (movement is { } currentMovement
            && (Vector3.Distance(currentMovement, lastMovement ?? currentMovement) > MaxJump || Turn.Angle(direction, lastDirection) > 15f))
            AddFault(golfer,
                $"jumps {Vector3.Distance(position, lastPosition):0.0} m and {Turn.Angle(direction, lastDirection):0} degrees");
        CheckBall(golfer, camera);
    }

    /// <summary>Rays only hit objects from outside. A place with hits from all sides is inside an object.</summary>
    static bool IsEnclosed(Vector3 point)
    {
        const float Reach = 4f;
        foreach (Vector3 side in new[] { Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ })
            if (!RayWorld.Current.Cast(point + side * Reach, -side, Reach, Layers.Mask("Object"), out _)) return false;
        return true;
    }

    void CheckBall(CPlayer golfer, Camera camera)
    {
        if (golfer.PlayerState != PLAYERSTATE.PS_SHOT || Q4.CameraManager.Instance.IsCeremony || golfer.Swing.SecondsSinceStrike < 0.7f
            || CameraDirection.Instance!.GetImpactCameraSet() == IMPACTCAMERASET.LOOKCHARACTER_A01
            || golfer.m_CBall is { IsVisible: false }) // between two whirls, the ball isn't visible
        {
            secondsWithoutBall = 0f;
            return;
        }
        Vector3 ball = golfer.GetBallPos();
        Vector3 viewportPoint = camera.WorldToViewport(ball);
        bool isInPicture = viewportPoint is { X: > 0f and < 1f, Y: > 0f and < 1f, Z: > 0f };
        float distance = Vector3.Distance(position, ball) - 0.3f;
        bool isUnobstructed = !RayWorld.Current.Cast(position, ball - position, distance, Layers.Mask("Object", "Default"), out _);
        secondsWithoutBall = isInPicture && isUnobstructed ? 0f : secondsWithoutBall + Clock.Delta;
        if (secondsWithoutBall > MaxSecondsWithoutBall)
            AddFault(golfer, isInPicture ? "the ball is hidden" : $"the ball is at {viewportPoint.X:0.0} {viewportPoint.Y:0.0}");
    }

    void AddFault(CPlayer golfer, string fault)
    {
        CameraDirection? cameraDirection = CameraDirection.Instance;
        string staging = $"{cameraDirection?.GetImpactCameraSet()} {cameraDirection?.GetImpactCameraPhase()}";
        Faults.Add(
            $"hole {CEngine.Instance!.m_nRoundingIndex}, {golfer.PlayerState}, {staging}, {golfer.Swing.SecondsSinceStrike:0.00} s: "
            + $"{fault}");
    }
}
