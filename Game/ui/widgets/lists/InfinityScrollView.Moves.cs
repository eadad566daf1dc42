using System.Numerics;

namespace Plumefrolic;

/// <content>Movements to an entry, also automatically after a drag.</content>
public sealed partial class InfinityScrollView : IDragBegin, IDragEnd, IScroll
{
    const float SnapTolerance = 0.5f;

    public eSnappingType m_Snapping;

    /// <summary>The speed of the movement to an entry.</summary>
    public float decelerationRate = 10f;

    /// <summary>A drag of at most this many pixels returns to its start.</summary>
    public float SnapingPow = 10f;

    float? glideTarget;

    /// <summary>The initial position, for a player who returns to the list.</summary>
    float? initialPosition;

    /// <summary>The part of the wheel's movement that hasn't led to another entry yet, because some wheels turn in small steps.</summary>
    float remainingWheel;

    public enum eSnappingType
    {
        NONE,

        /// <summary>One entry is always in the middle.</summary>
        SNAPPING,
    }

    /// <summary>Whether the list is moving to an entry.</summary>
    public bool IsGliding => glideTarget is not null;

    /// <summary>The last entry to which the list has moved.</summary>
    public int CurIndex { get; private set; }

    public Action? SnapComplateCallback { get; set; }

    public Action? BeginScrollCallback { get; set; }

    /// <summary>The space before the first and after the last entry, so that they can be in the middle, too.</summary>
    float EndSpace => m_Snapping == eSnappingType.SNAPPING && cells.Count > 0 ? (Along(Rect.Size) - Along(cells[0].Size)) / 2f : 0f;

    /// <summary>Moves an entry to the middle, as far as the length of the list allows.</summary>
    public void MoveIndex(int i, bool lerp)
    {
        if (i < 0 || i >= cells.Count) return;
        Scroll.Speed = Vector2.Zero;
        float target = OffsetToCenter(i);
        glideTarget = lerp ? target : null;
        if (!lerp) ScrollTo(target);
        CurIndex = i;
        SnapComplateCallback?.Invoke();
    }

    /// <summary>The position of the list. If it is set before the list is shown, it becomes the initial position.</summary>
    public float ScrollPosition
    {
        get => Along(ScrollOffset);
        set
        {
            initialPosition = value;
            ScrollTo(Math.Clamp(value, 0f, Along(Scroll.Range)));
        }
    }

    public void TurnTo(int index) => MoveIndex(index, lerp: true);

    /// <summary>The position of the list at which an entry is in the middle.</summary>
    public float OffsetToCenter(int i) => Math.Clamp(GetCenter(i) - Along(Rect.Size) / 2f, 0f, Along(Scroll.Range));

    /// <summary>The position of an entry's centre in the list.</summary>
    public float GetEntryCenter(int i) => i >= 0 && i < cells.Count ? GetCenter(i) : 0f;

    float GetCenter(int i) => EndSpace + Along(cells[i].Position) + Along(cells[i].Size) / 2f;

    void ScrollTo(float distance) => ScrollOffset = IsVertical ? ScrollOffset with { Y = distance } : ScrollOffset with { X = distance };

    protected override void OnFrame()
    {
        if (glideTarget is not { } target) return;
        float currentOffset = Along(ScrollOffset),
            nextOffset = currentOffset + (target - currentOffset) * Math.Clamp(decelerationRate * Clock.Delta, 0f, 1f);
        if (MathF.Abs(target - nextOffset) < SnapTolerance) (nextOffset, glideTarget) = (target, null);
        ScrollTo(nextOffset);
    }

    public void OnDragBegin(PointerEvent pointer)
    {
        glideTarget = null;
        BeginScrollCallback?.Invoke();
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        if (m_Snapping != eSnappingType.SNAPPING || cells.Count == 0) return;
        Vector2 drag = pointer.PressPosition - pointer.Position; // pixels are counted to the right and downwards
        float forward = IsVertical ? StartsAtBottom ? -drag.Y : drag.Y : StartsAtRight ? -drag.X : drag.X;
        MoveIndex(MathF.Abs(forward) <= SnapingPow || !Scroll.CanBeMoved ? CurIndex : FindSnapIndex(forward), lerp: true);
    }

    /// <summary>
    /// In a list that snaps, each notch of the wheel moves by one entry. In other lists, the wheel stops a running movement, like a drag.
    /// </summary>
    public void OnScroll(PointerEvent pointer)
    {
        if (cells.Count == 0 || !Scroll.CanBeMoved) return;
        if (m_Snapping != eSnappingType.SNAPPING)
        {
            glideTarget = null;
            BeginScrollCallback?.Invoke();
            return;
        }
        remainingWheel += (IsVertical ? StartsAtBottom : StartsAtRight) ? pointer.Scroll : -pointer.Scroll;
        int entryCount = (int)remainingWheel;
        remainingWheel -= entryCount;
        MoveIndex(Math.Clamp(CurIndex + entryCount, 0, MaxIndex), lerp: true);
    }

    /// <summary>The entry closest to the middle. If this is the current one, its neighbour in the direction of the drag.</summary>
    int FindSnapIndex(float forward)
    {
        float center = Along(ScrollOffset) + Along(Rect.Size) / 2f;
        int nearest = CurIndex;
        foreach (int i in visibleCells.Keys)
            if (MathF.Abs(GetCenter(i) - center) < MathF.Abs(GetCenter(nearest) - center)) nearest = i;
        return nearest != CurIndex ? nearest : Math.Clamp(CurIndex + (forward > 0f ? 1 : -1), 0, MaxIndex);
    }
}
