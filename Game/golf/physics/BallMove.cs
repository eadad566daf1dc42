using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>The ball's path in one step. A contact shortens it.</summary>
struct BallMove(Vector3 from, Vector3 way)
{
    public readonly Vector3 From = from;
    public readonly Vector3 Way = way;
    public readonly float Length = Length(way);

    /// <summary>The fraction of the original path that is left after contacts.</summary>
    public float Fraction = 1f;

    public Vector3 To = from + way;

    /// <summary>The length to search for contacts, because the ball's surface reaches beyond the end of the path.</summary>
    public readonly float Reach => Length + BALL_RADIUS;

    /// <summary>The fraction of the path after which the ball touches a point.</summary>
    public readonly float FractionTo(Vector3 hit) => FractionAt(BallMaths.Length(hit - From));

    public readonly float FractionAt(float distance) => Length > 0f ? Math.Clamp((distance - BALL_RADIUS) / Length, 0f, 1f) : 0f;

    /// <summary>Shortens the path to a fraction of its remaining length.</summary>
    public void Shorten(float part)
    {
        part = Math.Clamp(part, 0f, 1f);
        Fraction *= part;
        To = From + (To - From) * part;
    }

    /// <summary>Ends the path after a fraction of its original length, whatever has shortened it before.</summary>
    public void Cut(float fraction)
    {
        Fraction = Math.Clamp(fraction, 0f, 1f);
        To = From + Way * Fraction;
    }
}
