namespace Plumefrolic.Content;

/// <summary>Wind, sand, leaves and water: white noise, whole or in grains, through a filter that moves.</summary>
static class FilteredNoise
{
    const int SamplesPerStep = 16;

    public static double[] Render(Layer layer, FilterKind kind, int count, double rate, Dice dice)
    {
        double glide = Math.Max(1, (int)((layer.Glide ?? 1000 * count / rate) * rate / 1000));
        var path = new PitchPath(layer.Hz, glide, layer.Drift, rate);
        var filter = new Filter(layer.Q);
        double chance = layer.Grains.PerSecond / rate, fade = Decay.PerSample(layer.Grains.Milliseconds, rate), grain = 0;
        var sound = new double[count];
        for (int i = 0; i < count; i++)
        {
            if (i % SamplesPerStep == 0) filter.Tune(Math.Min(path.At(i, octaves: 1), rate * 0.45), rate);
            double value = dice.Next() * 2 - 1;
            if (chance > 0)
            {
                grain *= fade;
                if (dice.Next() < chance) grain += 0.3 + dice.Next();
                value *= grain;
            }
            sound[i] = filter.Next(value, kind);
        }
        return sound;
    }
}
