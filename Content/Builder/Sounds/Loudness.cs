namespace Plumefrolic.Content;

/// <summary>The perceived loudness of a sound: its loudest 100 ms with ear weighting (ITU-R BS.1770), in decibels.</summary>
static class Loudness
{
    const double Window = 0.1;
    const int Hops = 8;

    public static double Of(double[] sound, double rate)
    {
        double[] heard = HighPass(Shelf(sound, rate), rate);
        int size = (int)(Window * rate), hop = (int)(Window * rate / Hops);
        var power = new double[(heard.Length + hop - 1) / hop];
        for (int i = 0; i < heard.Length; i++) power[i / hop] += heard[i] * heard[i];
        double loudest = Enumerable.Range(0, power.Length).Max(first => power.Skip(first).Take(Hops).Sum());
        return 10 * Math.Log10(loudest / size + 1e-12) - 0.691;
    }

    /// <summary>Models the head, which amplifies high tones.</summary>
    static double[] Shelf(double[] sound, double rate)
    {
        double k = Math.Tan(Math.PI * 1681.974 / rate), q = 0.7071752;
        double high = Math.Pow(10, 3.999843 / 20), center = Math.Pow(high, 0.4996667);
        double a0 = 1 + k / q + k * k;
        return Run(sound, (high + center * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - center * k / q + k * k) / a0,
            2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
    }

    /// <summary>Models the ear, which hardly hears the lowest tones.</summary>
    static double[] HighPass(double[] sound, double rate)
    {
        double k = Math.Tan(Math.PI * 38.13547 / rate), q = 0.5003270;
        double a0 = 1 + k / q + k * k;
        return Run(sound, 1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
    }

    static double[] Run(double[] sound, double b0, double b1, double b2, double a1, double a2)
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
