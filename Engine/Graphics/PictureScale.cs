namespace Engine;

/// <summary>
/// Chooses how large the world is drawn before it is enlarged to the screen. It goes down soon when frames take too long, and up again,
/// step by step, when they have been quick for a while.
/// </summary>
public sealed class PictureScale
{
    const float TooSlow = 1f / 24f;
    const float Quick = 1f / 45f;
    const float SoonAfter = 0.5f;
    const float PatientFor = 3f;

    /// <summary>Longer frames are those in which something was loaded.</summary>
    const float LongestFrame = 0.1f;

    static readonly float[] Steps = [0.5f, 0.625f, 0.75f, 0.875f, 1f];

    int step = 2;
    float average = 1f / 30f;
    float unsuitable;

    /// <summary>The one that the screen follows.</summary>
    public static PictureScale OfScreen { get; } = new();

    /// <summary>The player's own limit.</summary>
    public float Most { get; set; } = 1f;

    public float Current => Math.Min(Steps[step], Most);

    /// <summary>Whether the machine can't draw the world as often as the screen could show it.</summary>
    public bool IsSlow => average > Quick;

    /// <param name="seconds">How long a frame took, without waiting for the next.</param>
    public void Report(float seconds)
    {
        seconds = Math.Min(seconds, LongestFrame);
        average += (seconds - average) * 0.1f;
        unsuitable = average is > TooSlow or < Quick ? unsuitable + Math.Max(seconds, 1f / 60f) : 0f;
        if (average > TooSlow && unsuitable > SoonAfter) Move(-1);
        else if (average < Quick && unsuitable > PatientFor) Move(1);
    }

    void Move(int by)
    {
        step = Math.Clamp(step + by, 0, Steps.Length - 1);
        unsuitable = 0f;
        average = 1f / 30f;
    }
}
