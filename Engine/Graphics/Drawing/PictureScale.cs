namespace Engine;

/// <summary>
/// Chooses how large the world is drawn before it is enlarged to the screen. It goes down at once when frames take too long, and up again,
/// step by step, when they have been quick for a while.
/// </summary>
public static class PictureScale
{
    const float TooSlow = 1f / 24f;
    const float Quick = 1f / 45f;
    const float Patience = 3f;

    static readonly float[] Steps = [0.5f, 0.625f, 0.75f, 0.875f, 1f];

    static int step = 2;
    static float average = 1f / 30f;
    static float steady;

    public static float Current => Steps[step];

    /// <param name="seconds">How long the frame took, without waiting for the next.</param>
    public static void Report(float seconds)
    {
        average += (Math.Min(seconds, 0.25f) - average) * 0.1f;
        steady = average is > TooSlow or < Quick ? steady + Math.Max(seconds, 1f / 60f) : 0f;
        if (average > TooSlow && steady > 0.5f) Move(-1);
        else if (average < Quick && steady > Patience) Move(1);
    }

    static void Move(int by)
    {
        step = Math.Clamp(step + by, 0, Steps.Length - 1);
        steady = 0f;
        average = 1f / 30f;
    }
}
