using System.Numerics;

namespace Engine;

/// <summary>
/// A rectangle of the UI. Its corners are placed relative to fractions of the parent's rectangle (the anchors), at the distances given by
/// the offsets. Units are those of the canvas, y grows upwards, and the pivot is the point for position, rotation and scale.
/// </summary>
public sealed class UIRect : Transform
{
    Vector2 anchorMin = new(0.5f);
    Vector2 anchorMax = new(0.5f);
    Vector2 pivot = new(0.5f);
    Vector2 anchoredPosition;
    Vector2 sizeDelta = new(100f);
    Vector2 shift;

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            if (value == pivot) return;
            pivot = value;
            UpdateLayout();
            UpdateChildrenLayout(); // their positions depend on the pivot
        }
    }

    /// <summary>The vector from the pivot's position between the anchors to this rectangle's pivot.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => Set(ref anchoredPosition, value); }

    /// <summary>How much larger the rectangle is than the space between its anchors.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>Moves what is visible without changing the rectangle's position in the layout. Animations use it.</summary>
    public Vector2 Shift { get => shift; set => Set(ref shift, value); }

    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            Vector2 change = value - OffsetMin;
            sizeDelta -= change;
            anchoredPosition += change * (Vector2.One - pivot);
            UpdateLayout();
        }
    }

    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            Vector2 change = value - OffsetMax;
            sizeDelta += change;
            anchoredPosition += change * pivot;
            UpdateLayout();
        }
    }

    public Vector2 Size { get; private set; } = new(100f);

    /// <summary>The rectangle as seen from its own pivot.</summary>
    public Area Bounds => new(-pivot.X * Size.X, -pivot.Y * Size.Y, Size.X, Size.Y);

    /// <summary>Raised when the size has changed.</summary>
    public event Action? Resized;

    /// <summary>Sets the size in canvas units, whatever the anchors are.</summary>
    public void Resize(Vector2 size) => SizeDelta = size - ParentSize * (anchorMax - anchorMin);

    public void Resize(float width, float height) => Resize(new Vector2(width, height));

    /// <summary>Fills the parent, less a margin on all sides.</summary>
    public void Fill(float margin = 0f)
    {
        (anchorMin, anchorMax, anchoredPosition, sizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero, new Vector2(-2f * margin));
        UpdateLayout();
    }

    internal void CopyFrom(UIRect other)
    {
        (anchorMin, anchorMax, pivot) = (other.anchorMin, other.anchorMax, other.pivot);
        (anchoredPosition, sizeDelta) = (other.anchoredPosition, other.sizeDelta);
        UpdateLayout();
    }

    Vector2 ParentSize => Parent is UIRect parent ? parent.Size : Vector2.Zero;

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        UpdateLayout();
    }

    /// <summary>Computes size and position, then those of the children that depend on them.</summary>
    void UpdateLayout()
    {
        Vector2 parentSize = ParentSize;
        Vector2 size = parentSize * (anchorMax - anchorMin) + sizeDelta;
        Vector2 point = AnchorPoint(parentSize) + anchoredPosition;
        MoveByLayout(new Vector3(point + shift, LocalPosition.Z));
        if (size == Size) return;
        Size = size;
        UpdateChildrenLayout();
        Resized?.Invoke();
    }

    void UpdateChildrenLayout()
    {
        for (int i = 0; i < ChildCount; i++) (Child(i) as UIRect)?.UpdateLayout();
    }

    /// <summary>The point between the anchors that corresponds to the pivot, seen from the parent's pivot.</summary>
    Vector2 AnchorPoint(Vector2 parentSize)
    {
        Vector2 fraction = anchorMin + (anchorMax - anchorMin) * pivot;
        return Parent is UIRect parent ? parentSize * (fraction - parent.pivot) : Vector2.Zero;
    }

    private protected override void OnMoved() =>
        anchoredPosition = new Vector2(LocalPosition.X, LocalPosition.Y) - AnchorPoint(ParentSize) - shift;

    private protected override void OnParentChanged() => UpdateLayout();

    private protected override void OnChildrenChanged() => ChildrenChanged?.Invoke();

    public event Action? ChildrenChanged;
}
