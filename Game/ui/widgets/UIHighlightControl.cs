using System.Numerics;

namespace Plumefrolic;

/// <summary>Moves a frame of light over a dark cover: what lies in the frame is seen, and the cover stays where it is.</summary>
public sealed class UIHighlightControl : Component
{
    UIRect reverseMaskImageRectTransform = null!;

    protected override void OnCreated() => reverseMaskImageRectTransform = Object.GetBelow<ReverseMaskImage>()!.Rect;

    protected override void OnLateFrame()
    {
        Vector2 middle = -Rect.AnchoredPosition;
        if (reverseMaskImageRectTransform.AnchoredPosition != middle) reverseMaskImageRectTransform.AnchoredPosition = middle;
    }
}
