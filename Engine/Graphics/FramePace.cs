using System.Diagnostics;

namespace Engine;

/// <summary>
/// Keeps the wanted frame rate, and measures how much of a frame was work and how much was waiting: only the work shows whether the machine
/// could do more.
/// </summary>
sealed class FramePace
{
    long frameStart = Stopwatch.GetTimestamp();

    /// <summary>0 for the screen's own rate.</summary>
    public int FramesPerSecond { get; set; } = 60;

    /// <summary>Ends a frame: waits if it was quick, and returns the seconds since the last end.</summary>
    public float EndFrame()
    {
        if (WorldPainter.TakeDrawn()) RenderScale.OfScreen.AddFrameTime((float)Stopwatch.GetElapsedTime(frameStart).TotalSeconds);
        if (FramesPerSecond > 0) WaitUntil(1.0 / FramesPerSecond);
        float frameDuration = (float)Stopwatch.GetElapsedTime(frameStart).TotalSeconds;
        frameStart = Stopwatch.GetTimestamp();
        return frameDuration;
    }

    /// <summary>Sleep is only exact to a millisecond or two, so the rest is spent awake.</summary>
    void WaitUntil(double seconds)
    {
        const double SpinDuration = 0.002;
        double left = seconds - Stopwatch.GetElapsedTime(frameStart).TotalSeconds;
        if (left > SpinDuration) Thread.Sleep((int)((left - SpinDuration) * 1000));
        while (Stopwatch.GetElapsedTime(frameStart).TotalSeconds < seconds) Thread.SpinWait(50);
    }
}
