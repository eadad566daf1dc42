namespace Plumefrolic.Content;

/// <summary>Effects on a whole sound, after its layers are mixed.</summary>
static class SoundProcessing
{
    static readonly double[] EchoDelays = [23.1, 27.7, 31.3, 35.9];
    static readonly double[] DiffusionDelays = [5.1, 1.7];

    /// <summary>A second-order low-pass filter.</summary>
    public static void Soften(double[] sound, double hertz, double rate)
    {
        double factor = 1 - Math.Exp(-Math.Tau * hertz / rate), firstPass = 0, secondPass = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            firstPass += factor * (sound[i] - firstPass);
            secondPass += factor * (firstPass - secondPass);
            sound[i] = secondPass;
        }
    }

    /// <summary>A small wooden room: four dull echoes side by side, blurred twice.</summary>
    public static void AddReverb(double[] sound, Recipe.Echo room, double rate)
    {
        var echoes = new double[sound.Length];
        foreach (double delay in EchoDelays)
        {
            var buffer = new double[(int)(delay * rate / 1000)];
            double feedback = Math.Pow(10, -3 * delay / room.Milliseconds), damped = 0;
            for (int i = 0; i < sound.Length; i++)
            {
                double echo = buffer[i % buffer.Length];
                damped += 0.45 * (echo - damped);
                buffer[i % buffer.Length] = sound[i] + damped * feedback;
                echoes[i] += echo * 0.25;
            }
        }
        foreach (double delay in DiffusionDelays)
        {
            var buffer = new double[(int)(delay * rate / 1000)];
            for (int i = 0; i < echoes.Length; i++)
            {
                double old = buffer[i % buffer.Length];
                buffer[i % buffer.Length] = echoes[i] + 0.5 * old;
                echoes[i] = old - 0.5 * buffer[i % buffer.Length];
            }
        }
        double strength = Decibels.ToFactor(room.Decibels);
        for (int i = 0; i < sound.Length; i++) sound[i] += strength * echoes[i];
    }

    /// <summary>Soft saturation, which makes a sound rounder and denser.</summary>
    public static void Saturate(double[] sound, double decibels)
    {
        double strength = Decibels.ToFactor(decibels) / FindPeak(sound);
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
        double factor = Decibels.ToFactor(level - Loudness.Of(sound, rate));
        double strength = Math.Min(factor, Decibels.ToFactor(peak) / FindPeak(sound));
        for (int i = 0; i < sound.Length; i++) sound[i] *= strength;
    }

    /// <summary>Removes the inaudible end.</summary>
    public static double[] TrimSilence(double[] sound, double rate)
    {
        double threshold = Math.Max(0.0006, 0.005 * FindPeak(sound));
        int last = Array.FindLastIndex(sound, value => Math.Abs(value) > threshold);
        double[] trimmed = sound[..Math.Min(sound.Length, last + (int)(0.01 * rate))];
        FadeOut(trimmed, Math.Min((int)(0.02 * rate), trimmed.Length));
        return trimmed;
    }

    /// <summary>The largest absolute sample.</summary>
    public static double FindPeak(ReadOnlySpan<double> sound)
    {
        double peak = 0;
        foreach (double value in sound) peak = Math.Max(peak, Math.Abs(value));
        return peak;
    }
}
