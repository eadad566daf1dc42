using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Keeps the eye out of the course: when ground, branches or walls come before the lower edge of the view, the eye is raised smoothly, and
/// lowered again once the ball is on its way and nothing is left there.
/// </summary>
sealed class CameraLift
{
    const float SpringConst = 0.02f;
    const float Margin = 0.1f;

    /// <summary>The most that aiming may raise the eye.</summary>
    const float MaxHeightAtAim = 0.5f;

    /// <summary>Metres before the eye that must be free, and how they widen with the view.</summary>
    const float Reach = 1f;
    const float EdgeBelow = 1.2f;
    const float HalfWidth = 1.8f;

    /// <summary>Metres that the eye itself keeps from the ground: a bank behind the ball may rise over it.</summary>
    const float Clearance = 0.2f;

    /// <summary>Degrees from the picture's lower edge at which the ball is still seen whole.</summary>
    const float FromEdge = 2f;

    /// <summary>Seconds in which the eye rises from where a prepared camera has left it.</summary>
    const float RiseTime = 0.8f;

    float height;
    float wanted;

    /// <summary>Metres by which the last picture was lifted.</summary>
    float shown;

    /// <summary>There was no picture yet since the height was forgotten: the next one has all of it at once.</summary>
    bool isNew;

    /// <summary>Seconds since a prepared camera led the eye, if that matters still.</summary>
    float rising = RiseTime;

    /// <summary>Metres by which the next picture is lifted higher than the last one.</summary>
    public float Change => height - shown;

    public void Reset() => (height, wanted, rising, isNew) = (0f, 0f, RiseTime, true);

    /// <summary>
    /// A prepared camera leads the eye, nearer to the ground than it may stay. The picture may go on from there without a cut.
    /// </summary>
    public void StayDown() => (height, wanted, shown, rising) = (0f, 0f, 0f, 0f);

    public void Raise(CPlayer golfer, Camera camera, float runtime, bool mapView)
    {
        shown = 0f;
        if (golfer.PlayerState == PLAYERSTATE.PS_INIT) Reset(); // the eye hasn't found its place yet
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

    /// <summary>The eye keeps its direction, unless the ball would leave the picture.</summary>
    /// <param name="ball">From where the eye was.</param>
    void KeepInPicture(Camera camera, Vector3 ball)
    {
        Transform eye = camera.Transform;
        float away = (ball with { Y = 0f }).Length();
        (float before, float after) = (MathF.Atan2(-ball.Y, away) * CConst.R2D, MathF.Atan2(shown - ball.Y, away) * CConst.R2D);
        float lowest = MathF.Max(camera.FieldOfView * 0.5f - FromEdge - BallSight.Pitch(eye.Forward), before);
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
        if (pushed || IsTouched(edge, side, height))
        {
            wanted = height + Margin;
        }
        else if (height > 0f && golfer.PlayerState >= PLAYERSTATE.PS_REPLAYSWING && below < -1f
            && !IsTouched(edge, side, MathF.Max(0f, height - 2f * Margin)))
        {
            wanted = 0f;
        }
        // out of a steep bank, but no higher
        if (golfer.PlayerState < PLAYERSTATE.PS_REPLAYSWING) wanted = MathF.Min(wanted, MathF.Max(MaxHeightAtAim, below + Margin));
        height = isNew ? wanted : CUtil.SpringDamp(height, wanted, SpringConst, runtime);
        if (MathF.Abs(height - wanted) < 0.01f) height = wanted;

        // A bridge may lead over ball and eye
        float Over(Vector3 place) => CTerrain.Instance.GetHeightUnder(place with { Y = golfer.m_sBallSourcePosition.Y }) - place.Y;
    }

    /// <summary>Whether something stands along the lower edge. Things are only met from outside, so both ways are tried.</summary>
    static bool IsTouched(Vector3 edge, Vector3 side, float raised)
    {
        edge += Vector3.UnitY * raised;
        return !CameraStand.IsFree(edge - side, edge + side) || !CameraStand.IsFree(edge + side, edge - side);
    }
}
