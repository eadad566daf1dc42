namespace Engine;

/// <summary>Smooth transitions from one number to another.</summary>
public static class Blending
{
    public static float Lerp(float a, float b, float fraction) => a + (b - a) * fraction;

    /// <summary>From 0 at one number to 1 at the other, easing in and out. The first may be the greater one.</summary>
    public static float Smooth(float from, float to, float value)
    {
        float t = Math.Clamp((value - from) / (to - from), 0f, 1f);
        return t * t * (3f - 2f * t);
    }
}
