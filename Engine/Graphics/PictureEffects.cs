namespace Engine;

/// <summary>Effects that a slow machine can do without.</summary>
public static class PictureEffects
{
    /// <summary>Turns all effects on or off. The properties below only count while this is on.</summary>
    public static bool Enabled { get; set; } = true;

    public static bool SmoothEdges { get => Enabled && field; set; } = true;

    /// <summary>
    /// Whether the picture is blurred in front of and behind the camera's subject; see <see cref="Camera.FocusDistance"/>.
    /// </summary>
    public static bool DepthOfField { get => Enabled && field; set; }

    /// <summary>Whether water shows reflections. Without them it shows the sky's colour.</summary>
    public static bool WaterMirrors { get => Enabled && field; set; } = true;
}
