namespace Engine;

/// <summary>Lets everything that moves leave a trace in the picture, for moments of great speed.</summary>
public static class MotionBlur
{
    /// <summary>How much of the last pictures is still seen in the next one.</summary>
    internal const float Share = 0.55f;

    public static bool Enabled { get; set; }
}
