using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>One step's way of the ball. A contact cuts it short.</summary>
struct BallMove(Vector3 from, Vector3 way)
{
    public readonly Vector3 From = from;
    public readonly Vector3 Way = way;
    public readonly float Length = Length(way);

    /// <summary>The part of the step that was used.</summary>
    public float Fraction = 1f;

    public Vector3 To = from + way;

    /// <summary>A ball's clearance reaches beyond the end of its way.</summary>
    public readonly float Reach => Length + BALL_RADIUS;

    /// <summary>The part of the way after which the ball touches a point.</summary>
    public readonly float FractionTo(Vector3 hit) => FractionAt(BallMaths.Length(hit - From));

    public readonly float FractionAt(float distance) => Length > 0f ? Math.Clamp((distance - BALL_RADIUS) / Length, 0f, 1f) : 0f;

    /// <summary>Ends the way at a part of what is left of it.</summary>
    public void Shorten(float part)
    {
        part = Math.Clamp(part, 0f, 1f);
        Fraction *= part;
        To = From + (To - From) * part;
    }

    public void Cut(float fraction)
    {
        Fraction = Math.Clamp(fraction, 0f, 1f);
        To = From + Way * Fraction;
    }
}
