using System.Numerics;

namespace Plumefrolic;

/// <summary>A label of a ball on the course. If it would cover a ball or another label, it moves above them.</summary>
public abstract class BallTag : Component
{
    const float LiftSpeed = 160f;
    const float Gap = 2f;

    /// <summary>A longer move within a frame means that the view has changed.</summary>
    const float MaxMoveInFrame = 40f;

    bool isVisible;
    Vector2 lastPosition;
    float lift;

    /// <summary>Moves to the ball. Returns false if there is nothing to show.</summary>
    protected abstract bool MoveToBall();

    /// <param name="occupiedAreas">The areas that must stay free. The label's own area is added.</param>
    public void Refresh(List<Area> occupiedAreas)
    {
        bool wasVisible = isVisible;
        isVisible = MoveToBall();
        if (isVisible)
            AvoidOverlap(occupiedAreas, isGradual: wasVisible && Vector2.Distance(Rect.AnchoredPosition, lastPosition) < MaxMoveInFrame);
    }

    /// <param name="isGradual">Whether the label moves gradually, as a visible one does while balls pass each other.</param>
    public void AvoidOverlap(List<Area> occupiedAreas, bool isGradual)
    {
        Vector2 initialPoint = lastPosition = Rect.AnchoredPosition, point = initialPoint, halfSize = Rect.Size / 2f;
        for (int pass = 0; pass < occupiedAreas.Count; pass++) // the new position may be taken, too
        {
            foreach (Area other in occupiedAreas)
            {
                Vector2 distance = Vector2.Abs(other.Center - point), minDistance = other.Size / 2f + halfSize;
                if (distance.X < minDistance.X && distance.Y < minDistance.Y) point.Y = other.Top + Gap + halfSize.Y;
            }
        }
        occupiedAreas.Add(new Area(point.X - halfSize.X, point.Y - halfSize.Y, halfSize.X * 2f, halfSize.Y * 2f));
        float maxStep = isGradual ? LiftSpeed * Clock.Delta : float.MaxValue;
        lift += Math.Clamp(point.Y - initialPoint.Y - lift, -maxStep, maxStep);
        Rect.AnchoredPosition = initialPoint + new Vector2(0f, lift);
    }
}
