using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>The ball's path in one step. A contact shortens it.</summary>
struct BallMove(Vector3 from, Vector3 offset)
{
    public readonly Vector3 From = from;
    public readonly Vector3 Offset = offset;
    public readonly float Length = Length(offset);

    /// <summary>The fraction of the original path that is left after contacts.</summary>
    public float Fraction = 1f;

    public Vector3 To = from + offset;

    /// <summary>The length to search for contacts, because the ball's surface reaches beyond the end of the path.</summary>
    public readonly float RayLength => Length + BALL_RADIUS;

    /// <summary>The fraction of the path after which the ball touches a point.</summary>
    public readonly float FractionTo(Vector3 hit) => FractionAtDistance(BallMaths.Length(hit - From));

    public readonly float FractionAtDistance(float distance) => Length > 0f ? Math.Clamp((distance - BALL_RADIUS) / Length, 0f, 1f) : 0f;

    /// <summary>Shortens the path to a fraction of its remaining length.</summary>
    public void Shorten(float fraction)
    {
        fraction = Math.Clamp(fraction, 0f, 1f);
        Fraction *= fraction;
        To = From + (To - From) * fraction;
    }

    /// <summary>Ends the path after a fraction of its original length, whatever has shortened it before.</summary>
    public void EndAt(float fraction)
    {
        Fraction = Math.Clamp(fraction, 0f, 1f);
        To = From + Offset * Fraction;
    }
}
