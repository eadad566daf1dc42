using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>Scrolls a view to a position in its content, and notifies when this position is out of view.</summary>
public sealed class ScrollingAutoMovement : Component, IDragReady, IScroll
{
    public float autoMovementDuration = 1f;
    public Curve autoMovementCurve = new(new(0f, 0f), new(1f, 1f));

    Routine? movement;

    ScrollView View => field ??= Object.Get<ScrollView>()!;

    /// <summary>A position in the content, relative to its upper left corner.</summary>
    public Vector2 TargetPosition { get; set; }

    /// <summary>Called in each frame with whether the target is beyond the left or the right edge, for arrows that point to it.</summary>
    public Action<bool, bool>? OnOutOfRectangle { get; set; }

    /// <param name="duration">In seconds; null for the default duration.</param>
    public void StartScrollAutoMovementPosition(float? duration = null) =>
        StartScrollAutoMovementPositionForInstantTarget(TargetPosition, duration);

    /// <summary>Scrolls to another position without changing the target.</summary>
    public void StartScrollAutoMovementPositionForInstantTarget(Vector2 position, float? duration = null)
    {
        Layouts.Rebuild(View.Content.Object);
        movement?.Stop();
        movement =
            StartRoutine(Move(Vector2.Clamp(position - View.Rect.Size / 2f, Vector2.Zero, View.Range), duration ?? autoMovementDuration));
    }

    IEnumerator Move(Vector2 target, float duration)
    {
        View.Speed = Vector2.Zero;
        Vector2 start = View.Offset;
        for (float fraction = 0f; fraction < 1f;)
        {
            fraction = duration > 0f ? MathF.Min(fraction + Clock.Delta / duration, 1f) : 1f;
            View.Offset = Vector2.Lerp(start, target, Math.Clamp(autoMovementCurve.At(fraction), 0f, 1f));
            yield return null;
        }
    }

    /// <summary>Stops the movement when the player touches the view or uses the wheel.</summary>
    public void OnDragReady(PointerEvent pointer) => movement?.Stop();

    public void OnScroll(PointerEvent pointer) => movement?.Stop();

    protected override void OnLateFrame()
    {
        if (OnOutOfRectangle is not { } notify) return;
        float targetX = TargetPosition.X - View.Offset.X;
        notify(targetX < 0f, targetX > View.Rect.Size.X);
    }
}
