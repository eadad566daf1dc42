namespace Plumefrolic.Content;

/// <summary>Effects on a whole sound, after its layers are mixed.</summary>
static class SoundProcessing
{
    static readonly double[] EchoDelays = [23.1, 27.7, 31.3, 35.9];
    static readonly double[] DiffusionDelays = [5.1, 1.7];

    /// <summary>A second-order low-pass filter.</summary>
    public static void Soften(double[] sound, double hertz, double rate)
    {
        double part = 1 - Math.Exp(-Math.Tau * hertz / rate), once = 0, twice = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            once += part * (sound[i] - once);
            twice += part * (once - twice);
            sound[i] = twice;
        }
    }

    /// <summary>A small wooden room: four dull echoes side by side, blurred twice.</summary>
    public static void AddReverb(double[] sound, Recipe.Echo room, double rate)
    {
        var echoes = new double[sound.Length];
        foreach (double wall in EchoDelays)
        {
            var line = new double[(int)(wall * rate / 1000)];
            double back = Math.Pow(10, -3 * wall / room.Milliseconds), dull = 0;
            for (int i = 0; i < sound.Length; i++)
            {
                double echo = line[i % line.Length];
                dull += 0.45 * (echo - dull);
                line[i % line.Length] = sound[i] + dull * back;
                echoes[i] += echo * 0.25;
            }
        }
        foreach (double corner in DiffusionDelays)
        {
            var line = new double[(int)(corner * rate / 1000)];
            for (int i = 0; i < echoes.Length; i++)
            {
                double old = line[i % line.Length];
                line[i % line.Length] = echoes[i] + 0.5 * old;
                echoes[i] = old - 0.5 * line[i % line.Length];
            }
        }
        double strength = Decibels.ToFactor(room.Decibels);
        for (int i = 0; i < sound.Length; i++) sound[i] += strength * echoes[i];
    }

    /// <summary>Soft saturation, which makes a sound rounder and denser.</summary>
    public static void Drive(double[] sound, double decibels)
    {
        double strength = Decibels.ToFactor(decibels) / Top(sound);
        for (int i = 0; i < sound.Length; i++) sound[i] = Math.Tanh(sound[i] * strength);
    }

    /// <summary>Fades the last samples to silence.</summary>
    public static void FadeOut(Span<double> sound, int count)
    {
        for (int i = 0; i < Math.Min(count, sound.Length); i++) sound[^(i + 1)] *= (double)i / count;
    }

    /// <param name="level">The ear-weighted loudness of the loudest 100 ms, in decibels.</param>
    /// <param name="peak">Decibels that the highest sample may reach.</param>
    public static void SetLevel(double[] sound, double level, double peak, double rate)
    {
        double wanted = Decibels.ToFactor(level - Loudness.Of(sound, rate));
        double strength = Math.Min(wanted, Decibels.ToFactor(peak) / Top(sound));
        for (int i = 0; i < sound.Length; i++) sound[i] *= strength;
    }

    /// <summary>Removes the inaudible end.</summary>
    public static double[] TrimSilence(double[] sound, double rate)
    {
        double floor = Math.Max(0.0006, 0.005 * Top(sound));
        int last = Array.FindLastIndex(sound, value => Math.Abs(value) > floor);
        double[] heard = sound[..Math.Min(sound.Length, last + (int)(0.01 * rate))];
        FadeOut(heard, Math.Min((int)(0.02 * rate), heard.Length));
        return heard;
    }

    /// <summary>The largest absolute sample.</summary>
    public static double Top(ReadOnlySpan<double> sound)
    {
        double top = 0;
        foreach (double value in sound) top = Math.Max(top, Math.Abs(value));
        return top;
    }
}
