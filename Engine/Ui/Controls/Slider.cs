using System.Numerics;

namespace Engine;

/// <summary>A value between two ends, shown by a bar and set by dragging. A bar that only shows something isn't interactable.</summary>
public class Slider : Selectable, IDrag, IAnimatedValue
{
    float value;
    bool isCreated;

    public UIEvent<float> Changed { get; set; } = new();

    public float Min { get; set; }

    public float Max { get; set; } = 1f;

    /// <summary>Allows whole numbers only.</summary>
    public bool Whole { get; set; }

    /// <summary>Runs from the lower edge upwards instead of from left to right.</summary>
    public bool Upright { get; set; }

    /// <summary>Reaches from the beginning to the value.</summary>
    [Optional] public UIRect? Fill { get; set; }

    /// <summary>Stands at the value.</summary>
    [Optional] public UIRect? Handle { get; set; }

    public float Value { get => value; set => Set(value, notify: true); }

    float IAnimatedValue.AnimatedValue { set => SetQuietly(value); }

    public float Fraction => Max > Min ? (value - Min) / (Max - Min) : 0f;

    public void SetQuietly(float value) => Set(value, notify: false);

    protected override void OnCreated()
    {
        base.OnCreated();
        isCreated = true;
        SetQuietly(value);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Show();
    }

    /// <summary>Before its creation the slider may not know its ends yet.</summary>
    void Set(float newValue, bool notify)
    {
        if (!isCreated)
        {
            value = newValue;
            return;
        }
        newValue = Math.Clamp(Whole ? MathF.Round(newValue) : newValue, Min, Math.Max(Min, Max));
        if (newValue == value) return;
        value = newValue;
        Show();
        if (notify) Changed.Raise(value);
    }

    void Show()
    {
        float fraction = Fraction;
        if (Fill is not null)
        {
            Fill.AnchorMax = Upright ? new Vector2(1f, fraction) : new Vector2(fraction, 1f);
            Fill.Object.Active = fraction > 0f;
        }
        if (Handle is null) return;
        Handle.AnchorMin = Upright ? new Vector2(Handle.AnchorMin.X, fraction) : new Vector2(fraction, Handle.AnchorMin.Y);
        Handle.AnchorMax = Upright ? new Vector2(Handle.AnchorMax.X, fraction) : new Vector2(fraction, Handle.AnchorMax.Y);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        SetFromPointer(pointer);
    }

    public void OnDrag(PointerEvent pointer) => SetFromPointer(pointer);

    void SetFromPointer(PointerEvent pointer)
    {
        if (!Usable) return;
        Vector2 point = pointer.GetPositionIn(Rect);
        Area area = Rect.Bounds;
        float fraction = Upright ? (point.Y - area.Y) / area.Height : (point.X - area.X) / area.Width;
        Value = Min + Math.Clamp(fraction, 0f, 1f) * (Max - Min);
    }
}
