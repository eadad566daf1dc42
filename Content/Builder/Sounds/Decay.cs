namespace Plumefrolic.Content;

/// <summary>Exponential decay by 60 decibels.</summary>
static class Decay
{
    const double SixtyDecibels = -6.9078;

    /// <summary>The factor per sample for a decay of this length.</summary>
    public static double PerSample(double milliseconds, double rate) => OverSamples(Math.Max(1.0, milliseconds * rate / 1000));

    public static double OverSamples(double samples) => Math.Exp(SixtyDecibels / samples);
}
