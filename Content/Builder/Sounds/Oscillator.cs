namespace Plumefrolic.Content;

/// <summary>A single tone on a path of pitches, made of those harmonics that a speaker can still play.</summary>
static class Oscillator
{
    const double DefaultGlide = 100;
    const int SamplesPerStep = 16;

    static readonly double[] Sine = [1];
    static readonly double[] Triangle = [1, 0, -1 / 9.0, 0, 1 / 25.0];
    static readonly double[] Reed = [1, .04, .33, .03, .14, .02, .06];

    public static double[] Render(Layer layer, int count, double rate)
    {
        double[] harmonics = layer.Tone switch { Waveform.Triangle => Triangle, Waveform.Reed => Reed, _ => Sine };
        double glide = Math.Max(1, (int)((layer.Glide ?? DefaultGlide) * rate / 1000));
        var path = new PitchPath(layer.Hz, glide, layer.Vibrato, rate);
        var sound = new double[count];
        double phase = 0, step = 0;
        int audibleCount = 0;
        for (int i = 0; i < count; i++)
        {
            if (i % SamplesPerStep == 0)
            {
                double pitch = path.At(i, octaves: 1 / 1200.0);
                step = Math.Tau * pitch / rate;
                audibleCount = harmonics.Length;
                while (audibleCount > 1 && audibleCount * pitch >= rate * 0.4) audibleCount--;
            }
            double value = 0;
            for (int k = 0; k < audibleCount; k++)
                if (harmonics[k] != 0) value += harmonics[k] * Math.Sin((k + 1) * phase);
            sound[i] = value;
            phase += step;
        }
        return sound;
    }
}
