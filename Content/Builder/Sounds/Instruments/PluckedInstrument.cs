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
        double fraction = period - size;
        double tuning = (1 - fraction) / (1 + fraction);
        double loss = Math.Pow(10, -3 / (hertz * T60 * Math.Pow(330 / hertz, 0.4) / 1000));
        double[] buffer = Pluck(size, dice);
        var sound = new double[count];
        double last = 0, before = 0, tuned = 0;
        for (int i = 0, index = 0; i < count; i++, index = index + 1 < size ? index + 1 : 0)
        {
            double value = buffer[index];
            double damped = loss * ((1 - Damp) * value + Damp * last);
            tuned = tuning * damped + before - tuning * tuned;
            (last, before, buffer[index], sound[i]) = (value, damped, tuned, value);
        }
        foreach (Resonance resonance in Body) Resonate(sound, resonance, rate);
        return sound;
    }

    double[] Pluck(int size, Dice dice)
    {
        var noise = new double[size];
        double smoothed = 0;
        for (int i = 0; i < size; i++) noise[i] = smoothed += Bright * (dice.Next() * 2 - 1 - smoothed);
        int pick = Math.Max(1, (int)(size * Pick));
        var buffer = new double[size];
        for (int i = 0; i < size; i++) buffer[i] = noise[i] - 0.9 * noise[(i - pick + size) % size];
        double mean = buffer.Sum() / size;
        double peak = buffer.Max(value => Math.Abs(value - mean));
        for (int i = 0; i < size; i++) buffer[i] = (buffer[i] - mean) / peak;
        return buffer;
    }

    static void Resonate(double[] sound, Resonance resonance, double rate)
    {
        var filter = new Filter(resonance.Q);
        filter.Tune(resonance.Hertz, rate);
        double amount = Decibels.ToFactor(resonance.Decibels);
        for (int i = 0; i < sound.Length; i++) sound[i] += amount * filter.Next(sound[i], FilterKind.Band);
    }
}
