namespace Plumefrolic;

/// <summary>Says how dark it gets behind a popup.</summary>
public sealed class UIBackgroundAlphaControl : Component
{
    public float backgroundAlpha = 0.3f;

    public float BackgroundAlpha => backgroundAlpha;
}
