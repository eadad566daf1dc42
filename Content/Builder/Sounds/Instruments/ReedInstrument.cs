namespace Plumefrolic.Content;

/// <summary>A soft woodwind: it swells slowly, its vibrato starts late, and quiet notes are darker.</summary>
sealed record ReedInstrument : Instrument
{
    const int TableSize = 1024;
    const int SamplesPerStep = 16;

    public double Attack { get; init; } = 45;
    public double Release { get; init; } = 90;

    /// <summary>Oscillations per second, and depth in cents.</summary>
    public Layer.Sway Vibrato { get; init; } = new(5, 12);

    /// <summary>The level of each harmonic in decibels.</summary>
    public required double[] Harmonics { get; init; }

    public override bool RingsOn => false;

    public override double[] Play(double hertz, int count, double rate, double length, Dice dice)
    {
        double[] table = BuildWavetable(hertz, rate);
        double attackSamples = Attack * rate / 1000, releaseSamples = Release * rate / 1000, heldSamples = length * rate / 1000;
        var sound = new double[count];
        double phase = 0, level = 0, step = 0;
        for (int i = 0; i < count; i++)
        {
            if (i % SamplesPerStep == 0)
            {
                double depth = Math.Clamp((i / rate - 0.18) / 0.25, 0, 1) * Vibrato.Depth / 1200;
                step = hertz * Math.Pow(2, depth * Math.Sin(Math.Tau * Vibrato.Speed * i / rate)) * TableSize / rate;
                level = i < heldSamples ? Math.Min(1, i / attackSamples) : Math.Max(0, 1 - (i - heldSamples) / releaseSamples);
                level = level * level * (3 - 2 * level);
            }
            int index = (int)phase;
            double full = table[index] + (phase - index) * (table[index + 1] - table[index]);
            sound[i] = level * (level * full + (1 - level) * Math.Sin(Math.Tau * phase / TableSize));
            phase = (phase + step) % TableSize;
        }
        return sound;
    }

    double[] BuildWavetable(double hertz, double rate)
    {
        var table = new double[TableSize + 1];
        for (int k = 1; k <= Harmonics.Length && k * hertz < rate * 0.4; k++)
        {
            double strength = Decibels.ToFactor(Harmonics[k - 1]);
            for (int i = 0; i < table.Length; i++) table[i] += strength * Math.Sin(Math.Tau * k * i / TableSize);
        }
        return table;
    }
}
