using System.Numerics;

namespace Engine;

/// <summary>The picture's size in pixels. The window reports it; without a window it is the design size.</summary>
public static class Screen
{
    public static int Width { get; private set; } = 1138;

    public static int Height { get; private set; } = 640;

    public static Vector2 Size => new(Width, Height);

    const float DefaultDpi = 96f;

    /// <summary>Dots per inch.</summary>
    public static float Dpi { get; private set; } = DefaultDpi;

    /// <summary>Also raised when the density changes, for example on another screen.</summary>
    public static event Action? Resized;

    /// <summary>Ignores the size of a minimised window, so that the last real size stays.</summary>
    /// <param name="scale">How much denser than usual the screen is.</param>
    public static void SetSize(int width, int height, float scale = 1f)
    {
        float dpi = DefaultDpi * scale;
        if (width <= 0 || height <= 0 || (width, height, dpi) == (Width, Height, Dpi)) return;
        (Width, Height, Dpi) = (width, height, dpi);
        Resized?.Invoke();
    }
}
