namespace Engine;

/// <summary>Makes moving objects leave a trail in the picture, for moments of high speed.</summary>
public static class MotionBlur
{
    /// <summary>The share of the previous pictures in the next one.</summary>
    internal const float OldPictureShare = 0.55f;

    public static bool Enabled { get; set; }
}
