namespace Engine;

/// <summary>What a picture can do without on a slow machine.</summary>
public static class PictureEffects
{
    /// <summary>Whether there are any, whatever is wanted below.</summary>
    public static bool Enabled { get; set; } = true;

    public static bool SmoothEdges { get => Enabled && field; set; } = true;

    /// <summary>What lies far before or behind the thing that a camera looks at is blurred; see <see cref="Camera.Focus"/>.</summary>
    public static bool DepthOfField { get => Enabled && field; set; }

    /// <summary>Without its mirror, water shows the sky's colour.</summary>
    public static bool WaterMirrors { get => Enabled && field; set; } = true;
}
