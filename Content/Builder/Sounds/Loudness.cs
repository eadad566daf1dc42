namespace Plumefrolic.Content;

/// <summary>The perceived loudness of a sound: its loudest 100 ms with ear weighting (ITU-R BS.1770), in decibels.</summary>
static class Loudness
{
    const double Window = 0.1;
    const int Hops = 8;

    public static double Of(double[] sound, double rate)
    {
        double[] weighted = HighPass(Shelf(sound, rate), rate);
        int size = (int)(Window * rate), hopSize = (int)(Window * rate / Hops);
        var power = new double[(weighted.Length + hopSize - 1) / hopSize];
        for (int i = 0; i < weighted.Length; i++) power[i / hopSize] += weighted[i] * weighted[i];
        double loudest = Enumerable.Range(0, power.Length).Max(first => power.Skip(first).Take(Hops).Sum());
        return 10 * Math.Log10(loudest / size + 1e-12) - 0.691;
    }

    /// <summary>Models the head, which amplifies high tones.</summary>
    static double[] Shelf(double[] sound, double rate)
    {
        double k = Math.Tan(Math.PI * 1681.974 / rate), q = 0.7071752;
        double highGain = Math.Pow(10, 3.999843 / 20), middleGain = Math.Pow(highGain, 0.4996667);
        double a0 = 1 + k / q + k * k;
        return ApplyFilter(sound, (highGain + middleGain * k / q + k * k) / a0, 2 * (k * k - highGain) / a0,
            (highGain - middleGain * k / q + k * k) / a0,
            2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
    }

    /// <summary>Models the ear, which hardly hears the lowest tones.</summary>
    static double[] HighPass(double[] sound, double rate)
    {
        double k = Math.Tan(Math.PI * 38.13547 / rate), q = 0.5003270;
        double a0 = 1 + k / q + k * k;
        return ApplyFilter(sound, 1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
    }

    static double[] ApplyFilter(double[] sound, double b0, double b1, double b2, double a1, double a2)
    {
        var result = new double[sound.Length];
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            double value = b0 * sound[i] + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, sound[i], y1, value);
            result[i] = value;
        }
        return result;
    }
}
