using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Keeps the camera out of the ground and obstacles: if ground, branches or walls reach the lower edge of the view, it rises smoothly, and
/// it sinks again once the ball is in play and the view is free.
/// </summary>
sealed class CameraLift
{
    const float SpringConst = 0.02f;
    const float Margin = 0.1f;

    /// <summary>The most that the camera rises while the player aims.</summary>
    const float MaxHeightAtAim = 0.5f;

    /// <summary>
    /// The line below the picture that must be free: its distance in front of the camera in metres, and its drop and half its length, both
    /// relative to half of the picture's height at that distance.
    /// </summary>
    const float Reach = 1f;
    const float EdgeBelow = 1.2f;
    const float HalfWidth = 1.8f;

    /// <summary>The camera's own clearance above the ground in metres, since a bank behind the ball may be higher than the ball.</summary>
    const float Clearance = 0.2f;

    /// <summary>Degrees above the picture's lower edge at which the whole ball is still visible.</summary>
    const float FromEdge = 2f;

    /// <summary>Seconds in which the camera rises after a preset camera has ended.</summary>
    const float RiseTime = 0.8f;

    float height;
    float wanted;

    /// <summary>How far the last frame was raised, in metres.</summary>
    float shown;

    /// <summary>Set after a reset, until the first frame has been raised at once instead of smoothly.</summary>
    bool isNew;

    /// <summary>Seconds since a preset camera ended; irrelevant from <see cref="RiseTime"/> on.</summary>
    float rising = RiseTime;

    /// <summary>How much higher the next frame is raised than the last one, in metres.</summary>
    public float Change => height - shown;

    public void Reset() => (height, wanted, rising, isNew) = (0f, 0f, RiseTime, true);

    /// <summary>
    /// Called while a preset camera is in control, which may be closer to the ground. The view may continue from there without a cut.
    /// </summary>
    public void StayDown() => (height, wanted, shown, rising) = (0f, 0f, 0f, 0f);

    public void Raise(CPlayer golfer, Camera camera, float runtime, bool mapView)
    {
        shown = 0f;
        if (golfer.PlayerState == PLAYERSTATE.PS_INIT) Reset(); // the camera isn't in position yet
        if (mapView || golfer.PlayerState == PLAYERSTATE.PS_INIT) return;
        bool holdsStill = golfer.PlayerState is >= PLAYERSTATE.PS_POWER and <= PLAYERSTATE.PS_SKILLCAST;
        if (isNew || !holdsStill) Follow(golfer, camera, runtime);
        isNew = false;
        rising += runtime;
        if (height <= 0f) return;
        Vector3 ball = golfer.GetBallPos() - camera.Transform.Position;
        shown = height * Blending.Smooth(0f, RiseTime, rising);
        camera.Transform.Position += Vector3.UnitY * shown;
        KeepInPicture(camera, ball);
    }

    /// <summary>The camera keeps its direction unless the ball would leave the picture.</summary>
    /// <param name="ball">The ball, relative to the camera before it was raised.</param>
    void KeepInPicture(Camera camera, Vector3 ball)
    {
        Transform eye = camera.Transform;
        float away = (ball with { Y = 0f }).Length();
        (float before, float after) = (MathF.Atan2(-ball.Y, away) * CConst.R2D, MathF.Atan2(shown - ball.Y, away) * CConst.R2D);
        float lowest = MathF.Max(camera.FieldOfView * 0.5f - FromEdge - BallSnapshot.Pitch(eye.Forward), before);
        if (after > lowest) eye.Rotation = Turn.About(eye.Right, after - lowest) * eye.Rotation;
    }

    void Follow(CPlayer golfer, Camera camera, float runtime)
    {
        float opening = MathF.Tan(camera.FieldOfView * 0.5f * CConst.D2R) * Reach;
        Vector3 edge = camera.Transform.Point(new Vector3(0f, -EdgeBelow * opening, Reach));
        Vector3 side = camera.Transform.Right * (HalfWidth * opening);
        float below = MathF.Max(Over(edge), Over(camera.Transform.Position) + Clearance);
        bool pushed = below > 0f && below > height;
        if (pushed) height = below;
        if (pushed || IsObstructed(edge, side, height))
        {
            wanted = height + Margin;
        }
        else if (height > 0f && golfer.PlayerState >= PLAYERSTATE.PS_REPLAYSWING && below < -1f
            && !IsObstructed(edge, side, MathF.Max(0f, height - 2f * Margin)))
        {
            wanted = 0f;
        }
        // while aiming, only a steep bank may raise it further
        if (golfer.PlayerState < PLAYERSTATE.PS_REPLAYSWING) wanted = MathF.Min(wanted, MathF.Max(MaxHeightAtAim, below + Margin));
        height = isNew ? wanted : CUtil.SpringDamp(height, wanted, SpringConst, runtime);
        if (MathF.Abs(height - wanted) < 0.01f) height = wanted;

        // Searches from the ball's height, since a bridge may lead over ball and camera
        float Over(Vector3 point) => CTerrain.Instance.GetHeightUnder(point with { Y = golfer.m_sBallSourcePosition.Y }) - point.Y;
    }

    /// <summary>
    /// Whether an object touches the lower edge of the view. Rays only hit objects from outside, so both directions are tested.
    /// </summary>
    static bool IsObstructed(Vector3 edge, Vector3 side, float raised)
    {
        edge += Vector3.UnitY * raised;
        return !CameraStand.IsFree(edge - side, edge + side) || !CameraStand.IsFree(edge + side, edge - side);
    }
}
