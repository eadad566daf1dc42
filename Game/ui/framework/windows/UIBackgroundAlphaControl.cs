namespace Plumefrolic;

/// <summary>Sets how dark the background behind a popup is.</summary>
public sealed class UIBackgroundAlphaControl : Component
{
    public float backgroundAlpha = 0.3f;

    public float BackgroundAlpha => backgroundAlpha;
}
