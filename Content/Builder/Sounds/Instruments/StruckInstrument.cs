using System.Text.Json.Serialization;

namespace Plumefrolic.Content;

/// <summary>Bars, blocks and bells: a few partials that die away, each at its own speed.</summary>
sealed record StruckInstrument : Instrument
{
    const double MaxRateFraction = 0.42;

    /// <summary>
    /// The note to which the partials' decay times apply. Lower notes ring longer and higher ones shorter; the slope is the exponent.
    /// </summary>
    public Hertz Ref { get; init; } = new(440);
    public double Slope { get; init; } = 0.5;
    public double Attack { get; init; } = 1.5;
    public required Partial[] Partials { get; init; }

    /// <param name="Ratio">Relative to the note's pitch; negative for a fixed frequency in hertz.</param>
    /// <param name="Milliseconds">The time in which it decays by 60 decibels.</param>
    [JsonConverter(typeof(NumberListConverter<Partial>))]
    public readonly record struct Partial(double Ratio, double Decibels, double Milliseconds);

    public override double[] Play(double hertz, int count, double rate, double length, Dice dice)
    {
        var sound = new double[count];
        double stretch = Math.Pow(Ref / hertz, Slope);
        foreach (Partial partial in Partials)
        {
            bool isTuned = partial.Ratio > 0;
            double pitch = isTuned ? hertz * partial.Ratio : -partial.Ratio;
            if (pitch <= rate * MaxRateFraction)
                Add(sound, partial, pitch, partial.Milliseconds * (isTuned ? stretch : 1) * rate / 1000, rate);
        }
        int attack = Math.Max(1, (int)(Attack * rate / 1000));
        for (int i = 0; i < Math.Min(attack, count); i++) sound[i] *= (double)i / attack;
        return sound;
    }

    /// <summary>Calculates a decaying sine from its last two values.</summary>
    static void Add(double[] sound, Partial partial, double pitch, double decaySamples, double rate)
    {
        double decay = Decay.OverSamples(decaySamples), turn = Math.Tau * pitch / rate;
        double factor = 2 * decay * Math.Cos(turn), previousFactor = decay * decay;
        double previous = 0, current = Decibels.ToFactor(partial.Decibels) * decay * Math.Sin(turn);
        int end = Math.Min(sound.Length, (int)(decaySamples * 1.3));
        for (int i = 1; i < end; i++)
        {
            sound[i] += current;
            (current, previous) = (factor * current - previousFactor * previous, current);
        }
    }
}
