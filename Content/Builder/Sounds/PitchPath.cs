namespace Plumefrolic.Content;

/// <summary>A pitch that glides through evenly spaced points on a logarithmic scale, and then stays.</summary>
readonly struct PitchPath(Hertz[] points, double samples, Layer.Sway sway, double rate)
{
    /// <param name="octaves">The depth of a sway of 1, in octaves.</param>
    public double At(int sample, double octaves)
    {
        double pitch = PitchAt(sample / samples);
        return sway.Depth == 0 ? pitch : pitch * Math.Pow(2, sway.Depth * octaves * Math.Sin(Math.Tau * sway.Speed * sample / rate));
    }

    double PitchAt(double fraction)
    {
        if (fraction >= 1 || points.Length == 1) return points[^1];
        double position = fraction * (points.Length - 1);
        int index = (int)position;
        return points[index] * Math.Pow(points[index + 1] / points[index], position - index);
    }
}
