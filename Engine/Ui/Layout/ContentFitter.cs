using System.Numerics;

namespace Engine;

/// <summary>Gives its own rectangle the size that its content asks for.</summary>
public class ContentFitter : LayoutBase
{
    public bool FitWidth { get; set; }

    public bool FitHeight { get; set; }

    /// <summary>Room added around the content.</summary>
    public Vector2 Extra { get; set; }

    /// <summary>The minimum width.</summary>
    public float MinWidth { get; set; }

    protected override int ComputeFingerprint() =>
        HashCode.Combine(Layouts.GetRequestedSize(Rect), Rect.Size, FitWidth, FitHeight, Extra, MinWidth);

    /// <summary>Wider content is limited to this width.</summary>
    protected virtual float MaxWidth => float.MaxValue;

    /// <summary>Called with the width that the content asks for, before the rectangle gets it.</summary>
    protected virtual void OnWidthFound(float width) { }

    /// <summary>The width first: the height of a wrapped text depends on it.</summary>
    protected override void Arrange()
    {
        if (FitWidth && Layouts.GetRequestedSize(Rect).X is >= 0f and var width)
        {
            OnWidthFound(width);
            Rect.Resize(Math.Max(Math.Min(width, MaxWidth) + Extra.X, MinWidth), Rect.Size.Y);
        }
        if (FitHeight && Layouts.GetRequestedSize(Rect).Y is >= 0f and var height) Rect.Resize(Rect.Size.X, height + Extra.Y);
    }
}
