using System.Numerics;

namespace Plumefrolic;

/// <summary>A label of a ball on the course. If it would cover a ball or another label, it moves above them.</summary>
public abstract class BallTag : Component
{
    const float LiftsPerSecond = 160f;
    const float Gap = 2f;

    /// <summary>A longer move within a frame means that the view has changed.</summary>
    const float Leap = 40f;

    bool seen;
    Vector2 last;
    float lift;

    /// <summary>Moves to the ball. Returns false if there is nothing to show.</summary>
    protected abstract bool Follow();

    /// <param name="taken">The areas that must stay free. The label's own area is added.</param>
    public void Refresh(List<Area> taken)
    {
        bool wasSeen = seen;
        seen = Follow();
        if (seen) AvoidOverlap(taken, slides: wasSeen && Vector2.Distance(Rect.AnchoredPosition, last) < Leap);
    }

    /// <param name="slides">Whether the label moves gradually, as a visible one does while balls pass each other.</param>
    public void AvoidOverlap(List<Area> taken, bool slides)
    {
        Vector2 wanted = last = Rect.AnchoredPosition, point = wanted, half = Rect.Size / 2f;
        for (int higher = 0; higher < taken.Count; higher++) // the new position may be taken, too
        {
            foreach (Area other in taken)
            {
                Vector2 away = Vector2.Abs(other.Center - point), reach = other.Size / 2f + half;
                if (away.X < reach.X && away.Y < reach.Y) point.Y = other.Top + Gap + half.Y;
            }
        }
        taken.Add(new Area(point.X - half.X, point.Y - half.Y, half.X * 2f, half.Y * 2f));
        float step = slides ? LiftsPerSecond * Clock.Delta : float.MaxValue;
        lift += Math.Clamp(point.Y - wanted.Y - lift, -step, step);
        Rect.AnchoredPosition = wanted + new Vector2(0f, lift);
    }
}
