using System.Text.Json.Serialization;

namespace Plumefrolic.Content;

/// <summary>
/// A plucked string: a burst of noise circulates in a delay line that is one oscillation long, and gets darker with each round.
/// </summary>
sealed record PluckedInstrument : Instrument
{
    /// <summary>How sharp the pluck is.</summary>
    public double Bright { get; init; } = 0.5;

    /// <summary>The neighbouring sample's part in each sample: 0 bright, 0.5 dark.</summary>
    public double Damp { get; init; } = 0.4;

    /// <summary>Milliseconds until a middle note is 60 decibels quieter.</summary>
    public double T60 { get; init; } = 1200;

    /// <summary>Where the string is plucked.</summary>
    public double Pick { get; init; } = 0.2;

    /// <summary>The resonances of the wooden body.</summary>
    public Resonance[] Body { get; init; } = [];

    [JsonConverter(typeof(NumberListConverter<Resonance>))]
    public readonly record struct Resonance(double Hertz, double Q, double Decibels);

    public override double[] Play(double hertz, int count, double rate, double length, Dice dice)
    {
        double period = rate / hertz - Damp;
        int size = (int)(period - 0.3);
        double rest = period - size;
        double tuning = (1 - rest) / (1 + rest);
        double loss = Math.Pow(10, -3 / (hertz * T60 * Math.Pow(330 / hertz, 0.4) / 1000));
        double[] line = Pluck(size, dice);
        var sound = new double[count];
        double last = 0, before = 0, swing = 0;
        for (int i = 0, place = 0; i < count; i++, place = place + 1 < size ? place + 1 : 0)
        {
            double value = line[place];
            double damped = loss * ((1 - Damp) * value + Damp * last);
            swing = tuning * damped + before - tuning * swing;
            (last, before, line[place], sound[i]) = (value, damped, swing, value);
        }
        foreach (Resonance part in Body) Resonate(sound, part, rate);
        return sound;
    }

    double[] Pluck(int size, Dice dice)
    {
        var noise = new double[size];
        double low = 0;
        for (int i = 0; i < size; i++) noise[i] = low += Bright * (dice.Next() * 2 - 1 - low);
        int pick = Math.Max(1, (int)(size * Pick));
        var line = new double[size];
        for (int i = 0; i < size; i++) line[i] = noise[i] - 0.9 * noise[(i - pick + size) % size];
        double mean = line.Sum() / size;
        double top = line.Max(value => Math.Abs(value - mean));
        for (int i = 0; i < size; i++) line[i] = (line[i] - mean) / top;
        return line;
    }

    static void Resonate(double[] sound, Resonance part, double rate)
    {
        var filter = new Filter(part.Q);
        filter.Tune(part.Hertz, rate);
        double amount = Decibels.ToFactor(part.Decibels);
        for (int i = 0; i < sound.Length; i++) sound[i] += amount * filter.Next(sound[i], FilterKind.Band);
    }
}
