using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Keeps the camera out of the ground and obstacles: if ground, branches or walls reach the lower edge of the view, it rises smoothly, and
/// it sinks again once the ball is in play and the view is free.
/// </summary>
sealed class CameraLift
{
    const float SpringConst = 0.02f;
    const float ExtraHeight = 0.1f;

    /// <summary>The most that the camera rises while the player aims.</summary>
    const float MaxHeightAtAim = 0.5f;

    /// <summary>
    /// The line below the picture that must be free: its distance in front of the camera in metres, and its drop and half its length, both
    /// relative to half of the picture's height at that distance.
    /// </summary>
    const float ProbeDepth = 1f;
    const float ProbeDrop = 1.2f;
    const float ProbeHalfWidth = 1.8f;

    /// <summary>The camera's own clearance above the ground in metres, since a bank behind the ball may be higher than the ball.</summary>
    const float Clearance = 0.2f;

    /// <summary>Degrees above the picture's lower edge at which the whole ball is still visible.</summary>
    const float BallMarginDegrees = 2f;

    /// <summary>Seconds in which the camera rises after a preset camera has ended.</summary>
    const float RiseTime = 0.8f;

    float height;
    float targetHeight;

    /// <summary>How far the last frame was raised, in metres.</summary>
    float appliedHeight;

    /// <summary>Set after a reset, until the first frame has been raised at once instead of smoothly.</summary>
    bool isNew;

    /// <summary>Seconds since a preset camera ended; irrelevant from <see cref="RiseTime"/> on.</summary>
    float secondsSincePreset = RiseTime;

    /// <summary>How much higher the next frame is raised than the last one, in metres.</summary>
    public float HeightChange => height - appliedHeight;

    public void Reset() => (height, targetHeight, secondsSincePreset, isNew) = (0f, 0f, RiseTime, true);

    /// <summary>
    /// Called while a preset camera is in control, which may be closer to the ground. The view may continue from there without a cut.
    /// </summary>
    public void ResetForPreset() => (height, targetHeight, appliedHeight, secondsSincePreset) = (0f, 0f, 0f, 0f);

    public void Raise(CPlayer golfer, Camera camera, float runtime, bool isMap)
    {
        appliedHeight = 0f;
        if (golfer.PlayerState == PLAYERSTATE.PS_INIT) Reset(); // the camera isn't in position yet
        if (isMap || golfer.PlayerState == PLAYERSTATE.PS_INIT) return;
        bool isHeightFixed = golfer.PlayerState is >= PLAYERSTATE.PS_POWER and <= PLAYERSTATE.PS_SKILLCAST;
        if (isNew || !isHeightFixed) UpdateHeight(golfer, camera, runtime);
        isNew = false;
        secondsSincePreset += runtime;
        if (height <= 0f) return;
        Vector3 ball = golfer.GetBallPos() - camera.Transform.Position;
        appliedHeight = height * Blending.Smooth(0f, RiseTime, secondsSincePreset);
        camera.Transform.Position += Vector3.UnitY * appliedHeight;
        KeepBallInPicture(camera, ball);
    }

    /// <summary>The camera keeps its direction unless the ball would leave the picture.</summary>
    /// <param name="ball">The ball, relative to the camera before it was raised.</param>
    void KeepBallInPicture(Camera camera, Vector3 ball)
    {
        Transform view = camera.Transform;
        float distance = (ball with { Y = 0f }).Length();
        (float angleBefore, float angleAfter) = (MathF.Atan2(-ball.Y, distance) * CConst.R2D,
            MathF.Atan2(appliedHeight - ball.Y, distance) * CConst.R2D);
        float maxAngle = MathF.Max(camera.FieldOfView * 0.5f - BallMarginDegrees - BallSnapshot.GetPitch(view.Forward), angleBefore);
        if (angleAfter > maxAngle) view.Rotation = Turn.About(view.Right, angleAfter - maxAngle) * view.Rotation;
    }

    void UpdateHeight(CPlayer golfer, Camera camera, float runtime)
    {
        float halfPictureHeight = MathF.Tan(camera.FieldOfView * 0.5f * CConst.D2R) * ProbeDepth;
        Vector3 edge = camera.Transform.ToWorldPoint(new Vector3(0f, -ProbeDrop * halfPictureHeight, ProbeDepth));
        Vector3 side = camera.Transform.Right * (ProbeHalfWidth * halfPictureHeight);
        float groundAbove = MathF.Max(GetGroundAbove(edge), GetGroundAbove(camera.Transform.Position) + Clearance);
        bool isPushedUp = groundAbove > 0f && groundAbove > height;
        if (isPushedUp) height = groundAbove;
        if (isPushedUp || IsObstructed(edge, side, height))
        {
            targetHeight = height + ExtraHeight;
        }
        else if (height > 0f && golfer.PlayerState >= PLAYERSTATE.PS_REPLAYSWING && groundAbove < -1f
            && !IsObstructed(edge, side, MathF.Max(0f, height - 2f * ExtraHeight)))
        {
            targetHeight = 0f;
        }
        // while aiming, only a steep bank may raise it further
        if (golfer.PlayerState < PLAYERSTATE.PS_REPLAYSWING)
            targetHeight = MathF.Min(targetHeight, MathF.Max(MaxHeightAtAim, groundAbove + ExtraHeight));
        height = isNew ? targetHeight : CUtil.SpringDamp(height, targetHeight, SpringConst, runtime);
        if (MathF.Abs(height - targetHeight) < 0.01f) height = targetHeight;

        // Searches from the ball's height, since a bridge may lead over ball and camera
        float GetGroundAbove(Vector3 point) =>
            Terrain.GetHeightUnder(point with { Y = golfer.m_sBallSourcePosition.Y }) - point.Y;
    }

    /// <summary>
    /// Whether an object touches the lower edge of the view. Rays only hit objects from outside, so both directions are tested.
    /// </summary>
    static bool IsObstructed(Vector3 edge, Vector3 side, float height)
    {
        edge += Vector3.UnitY * height;
        return !CameraAnchor.IsFreeOfObjects(edge - side, edge + side) || !CameraAnchor.IsFreeOfObjects(edge + side, edge - side);
    }
}
