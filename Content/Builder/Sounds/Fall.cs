namespace Plumefrolic.Content;

/// <summary>How things die away: by the same factor each sample, until they are 60 decibels quieter.</summary>
static class Fall
{
    const double SixtyDecibels = -6.9078;

    /// <summary>The factor of one sample, for a fall that lasts this long.</summary>
    public static double PerSample(double milliseconds, double rate) => OverSamples(Math.Max(1.0, milliseconds * rate / 1000));

    public static double OverSamples(double samples) => Math.Exp(SixtyDecibels / samples);
}
