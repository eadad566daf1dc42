using System.Numerics;

namespace Engine;

/// <summary>
/// How canvas units lie on the screen. All canvases share one design size, its middle in the middle of the screen, y upwards; the
/// smaller ratio decides the scale, so a screen of another shape shows more at two sides and nothing is cut off.
/// </summary>
public static class UISpace
{
    /// <summary>Screens as narrow as this get a larger design size, else their panels would overlap.</summary>
    const float NarrowRatio = 1.3f;

    static readonly Vector2 Wide = new(1138f, 640f);
    static readonly Vector2 Narrow = new(1280f, 720f);

    public static Vector2 DesignSize => Screen.Width <= Screen.Height * NarrowRatio ? Narrow : Wide;

    /// <summary>Pixels in a canvas unit.</summary>
    public static float Scale => Math.Min(Screen.Width / DesignSize.X, Screen.Height / DesignSize.Y);

    /// <summary>The whole screen in canvas units.</summary>
    public static Vector2 Size => Screen.Size / Scale;

    /// <summary>From canvas units to pixels from the top left corner.</summary>
    public static Matrix3x2 ToPixels => new(Scale, 0f, 0f, -Scale, Screen.Width / 2f, Screen.Height / 2f);

    /// <summary>The pixel in the middle of a rectangle: where a finger would touch it.</summary>
    public static Vector2 GetCenterPixel(UIRect rect) => Vector2.Transform(rect.Bounds.Center, GetPixelTransform(rect));

    /// <summary>From a rectangle's own units to pixels.</summary>
    public static Matrix3x2 GetPixelTransform(Transform node)
    {
        Matrix4x4 world = node.ToWorld;
        return new Matrix3x2(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42) * ToPixels;
    }
}
