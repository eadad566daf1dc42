using System.Numerics;

namespace Engine;

/// <summary>The picture's size in pixels. The window reports it; without a window it is the design size.</summary>
public static class Screen
{
    public static int Width { get; private set; } = 1138;

    public static int Height { get; private set; } = 640;

    public static Vector2 Size => new(Width, Height);

    public static event Action? Resized;

    /// <summary>A minimised window reports nothing: the last real size stays.</summary>
    public static void Report(int width, int height)
    {
        if (width <= 0 || height <= 0 || (width, height) == (Width, Height)) return;
        (Width, Height) = (width, height);
        Resized?.Invoke();
    }
}
