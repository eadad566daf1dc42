using System.Numerics;

namespace Engine;

/// <summary>
/// Scrolls content that is larger than its window: by dragging, with momentum at the end, with the wheel and with a bar. The content is
/// anchored to the window's upper left corner.
/// </summary>
public class ScrollView : Component, IDragReady, IDragBegin, IDrag, IDragEnd, IScroll
{
    /// <summary>The share of the momentum that is left after one second.</summary>
    const float Friction = 0.135f;

    /// <summary>How quickly the content returns after it was dragged too far.</summary>
    const float ReturnSpeed = 14f;

    /// <summary>How quickly the momentum drops when the finger slows down.</summary>
    const float MomentumDecay = 40f;

    const float WheelStep = 90f;

    Vector2 speed;
    Vector2 grip;

    /// <summary>The content's position in the previous frame, while it is dragged.</summary>
    Vector2 previousOffset;
    bool dragging;

    public UIRect Content { get; set; } = null!;

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public bool Inertia { get; set; } = true;

    [Optional] public Slider? VerticalBar { get; set; }

    [Optional] public Slider? HorizontalBar { get; set; }

    public UIEvent Moved { get; set; } = new();

    [RuntimeOnly] public Vector2 Speed { get => speed; set => speed = value; }

    /// <summary>Whether the player can currently move the content, if there is enough of it.</summary>
    public virtual bool CanBeMoved => Running;

    /// <summary>How far the content can move.</summary>
    public Vector2 Range => Vector2.Max(Vector2.Zero, Content.Size - Rect.Size);

    /// <summary>
    /// Scrollable content also catches touches in its gaps, because otherwise the wheel would stop whenever a gap comes under the mouse.
    /// </summary>
    internal bool CatchesTouch(Vector2 point) =>
        (Horizontal && Range.X > 0f || Vertical && Range.Y > 0f) && Rect.Bounds.Contains(point);

    /// <summary>How far the content has moved left and up.</summary>
    [RuntimeOnly]
    public Vector2 Offset
    {
        get => new(-(Content.AnchoredPosition.X - Content.Size.X * Content.Pivot.X),
            Content.AnchoredPosition.Y + Content.Size.Y * (1f - Content.Pivot.Y));
        set
        {
            if (value == Offset) return;
            Content.AnchoredPosition = new Vector2(Content.Size.X * Content.Pivot.X - value.X,
                value.Y - Content.Size.Y * (1f - Content.Pivot.Y));
            Moved.Raise();
        }
    }

    /// <summary>
    /// Call this when content before the visible part was added or removed. The rest keeps its place on the screen, even during a drag.
    /// </summary>
    public void ShiftContent(Vector2 offset)
    {
        (grip, previousOffset) = (grip + offset, previousOffset + offset);
        Offset += offset;
    }

    /// <summary>0 at the left and at the bottom, 1 at the right and at the top.</summary>
    [RuntimeOnly]
    public Vector2 NormalizedPosition
    {
        get
        {
            (Vector2 range, Vector2 offset) = (Range, Offset);
            return new Vector2(range.X > 0f ? offset.X / range.X : 0f, range.Y > 0f ? 1f - offset.Y / range.Y : 1f);
        }
        set
        {
            speed = Vector2.Zero;
            Offset = new Vector2(value.X, 1f - value.Y) * Range;
        }
    }

    protected override void OnCreated()
    {
        Content.AnchorMin = Content.AnchorMax = new Vector2(0f, 1f);
        Offset = Vector2.Zero;
        VerticalBar?.Changed.Add(value => NormalizedPosition = NormalizedPosition with { Y = 1f - value });
        HorizontalBar?.Changed.Add(value => NormalizedPosition = NormalizedPosition with { X = value });
    }

    protected override void OnDisabled() => (dragging, speed) = (false, Vector2.Zero);

    protected override void OnLateFrame()
    {
        float time = Clock.RealDelta;
        if (dragging && time > 0f)
        {
            if (Inertia) speed = Vector2.Lerp((Offset - previousOffset) / time, speed, MathF.Exp(-MomentumDecay * time));
            previousOffset = Offset;
        }
        else if (time > 0f)
        {
            Vector2 offset = Offset + speed * time;
            speed *= MathF.Pow(Friction, time);
            if (speed.LengthSquared() < 100f) speed = Vector2.Zero;
            Vector2 validOffset = Vector2.Clamp(offset, Vector2.Zero, Range);
            if (offset != validOffset)
            {
                speed = Vector2.Zero;
                offset = Vector2.Lerp(offset, validOffset, 1f - MathF.Exp(-ReturnSpeed * time));
                if (Vector2.DistanceSquared(offset, validOffset) < 0.25f) offset = validOffset;
            }
            Offset = offset;
        }
        ShowBar(VerticalBar, 1f - NormalizedPosition.Y, Range.Y > 0f);
        ShowBar(HorizontalBar, NormalizedPosition.X, Range.X > 0f);
    }

    static void ShowBar(Slider? bar, float value, bool needed)
    {
        if (bar is null) return;
        bar.Object.Active = needed;
        bar.SetQuietly(value);
    }

    public virtual void OnDragReady(PointerEvent pointer) => speed = Vector2.Zero;

    public virtual void OnDragBegin(PointerEvent pointer)
    {
        dragging = true;
        previousOffset = Offset;
        grip = previousOffset + FlipY(pointer.GetPositionIn(Rect));
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!dragging) return;
        Vector2 newOffset = grip - FlipY(pointer.GetPositionIn(Rect)), before = Offset;
        Vector2 validOffset = Vector2.Clamp(newOffset, Vector2.Zero, Range);
        newOffset = validOffset + (newOffset - validOffset) * 0.45f;
        if (!Horizontal) newOffset.X = before.X;
        if (!Vertical) newOffset.Y = before.Y;
        Offset = newOffset;
    }

    public virtual void OnDragEnd(PointerEvent pointer) => dragging = false;

    public virtual void OnScroll(PointerEvent pointer)
    {
        float step = -pointer.Scroll * WheelStep;
        Offset = Vector2.Clamp(Offset + (Vertical ? new Vector2(0f, step) : new Vector2(Horizontal ? step : 0f, 0f)), Vector2.Zero, Range);
    }

    /// <summary>Converts between directions: y grows upwards, but the offset grows downwards.</summary>
    static Vector2 FlipY(Vector2 point) => new(point.X, -point.Y);
}
