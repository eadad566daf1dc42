namespace Engine;

/// <summary>
/// The times of the current frame, in seconds. Only the loop advances them, by the time that it is given, so a test that steps by hand runs
/// faster than real time and always gives the same result.
/// </summary>
public static class Clock
{
    /// <summary>Longer frames count as this much, so that a pause doesn't make the game jump.</summary>
    public const float MaxDelta = 1f / 3f;

    const float Smoothing = 0.2f;

    /// <summary>A float would stop increasing after some days, when a frame becomes too short to change it.</summary>
    static double time;

    /// <summary>Game time passed since the last frame.</summary>
    public static float Delta { get; private set; }

    /// <summary>Like <see cref="Delta"/>, without the jitter of single frames.</summary>
    public static float SmoothDelta { get; private set; }

    /// <summary>Time passed since the last frame, whatever the game's speed.</summary>
    public static float RealDelta { get; private set; }

    public static float Time => (float)time;

    public static double RealTime { get; private set; }

    /// <summary>The game's speed: 1 normal, 0 stands still.</summary>
    public static float Scale { get; set; } = 1f;

    public static int Frame { get; private set; }

    /// <summary>The device's own clock. Tests and the pilot replace it.</summary>
    public static TimeProvider Device { get; set; } = TimeProvider.System;

    /// <summary>The device's local date and time.</summary>
    public static DateTime Now => Device.GetLocalNow().DateTime;

    internal static void Advance(float seconds)
    {
        RealDelta = seconds;
        RealTime += seconds;
        Delta = Math.Min(seconds, MaxDelta) * Scale;
        SmoothDelta = Frame == 0 ? Delta : SmoothDelta + (Delta - SmoothDelta) * Smoothing;
        time += Delta;
        Frame++;
    }

    internal static void Reset()
    {
        (Delta, SmoothDelta, RealDelta, time, RealTime, Frame) = (0, 0, 0, 0, 0, 0);
        Scale = 1f;
    }
}
