using System.Numerics;

namespace Plumefrolic;

/// <summary>Moves a highlighted frame over a dark cover, which itself stays in place.</summary>
public sealed class UIHighlightControl : Component
{
    UIRect reverseMaskImageRectTransform = null!;

    protected override void OnCreated() => reverseMaskImageRectTransform = Object.GetInChildren<ReverseMaskImage>()!.Rect;

    protected override void OnLateFrame()
    {
        Vector2 center = -Rect.AnchoredPosition;
        if (reverseMaskImageRectTransform.AnchoredPosition != center) reverseMaskImageRectTransform.AnchoredPosition = center;
    }
}
