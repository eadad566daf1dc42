using System.Numerics;

namespace Plumefrolic;

/// <summary>Enlarges a background until it covers the whole screen, whatever its width.</summary>
public sealed class UIBackgroundSafeAreaControl : Component
{
    UIRect ScreenRect => (UIRect)Transform.Parent!;

    protected override void OnEnabled()
    {
        ScreenRect.Resized += CoverScreen;
        CoverScreen();
    }

    protected override void OnDisabled() => ScreenRect.Resized -= CoverScreen;

    void CoverScreen()
    {
        Vector2 ratio = ScreenRect.Size / Rect.Size;
        Transform.LocalScale = new Vector3(MathF.Max(1f, MathF.Max(ratio.X, ratio.Y)));
    }
}
