namespace Plumefrolic.Content;

/// <summary>Turns recipes into samples.</summary>
sealed class Synthesizer(IReadOnlyDictionary<string, Instrument> instruments)
{
    /// <summary>How long a loop's end needs to meet its beginning, in seconds.</summary>
    const double SeamSeconds = 0.4;
    const double DampingSeconds = 0.025;

    /// <exception cref="FormatException">The recipe makes no sound.</exception>
    public double[] Render(string name, Recipe recipe, double rate)
    {
        int length = (int)(recipe.Ms * rate / 1000), seam = recipe.Loop is null ? 0 : (int)(SeamSeconds * rate);
        var mix = new double[length + seam];
        var dice = new Dice(name);
        foreach (Layer layer in recipe.Layers) Add(mix, layer, rate, dice);
        SoundProcessing.Soften(mix, recipe.Soft, rate);
        if (recipe.Room is { } room) SoundProcessing.AddReverb(mix, room, rate);
        if (recipe.Loop is { } kind) mix = CloseLoop(mix, length, kind);
        else SoundProcessing.FadeOut(mix, (int)((recipe.Out ?? Math.Min(150, 0.15 * recipe.Ms)) * rate / 1000));
        if (SoundProcessing.FindPeak(mix) is 0 or double.NaN) throw new FormatException("the sound is silent");
        if (recipe.Drive is { } drive) SoundProcessing.Saturate(mix, drive);
        SoundProcessing.SetLevel(mix, recipe.Level, recipe.Peak, rate);
        return recipe.Loop is null ? SoundProcessing.TrimSilence(mix, rate) : mix;
    }

    void Add(double[] mix, Layer layer, double rate, Dice dice)
    {
        double level = Decibels.ToFactor(layer.Db);
        if (layer.Play is { } name)
        {
            if (!instruments.TryGetValue(name, out Instrument? instrument)) throw new FormatException($"there is no instrument '{name}'");
            foreach (PlayedNote note in layer.Notes) Add(mix, note, instrument, level, rate, dice);
            return;
        }
        if (layer.Hz.Length == 0) throw new FormatException("a layer has neither 'play' nor 'hz'");

        Span<double> target = SliceFrom(mix, layer.At, rate);
        double[] sound = layer.Noise is { } filter
            ? FilteredNoise.Render(layer, filter, target.Length, rate, dice)
            : Oscillator.Render(layer, target.Length, rate);
        double[] envelope = Envelope.Render(layer, target.Length, rate);
        for (int i = 0; i < sound.Length; i++)
        {
            double value = sound[i] * (envelope[i] * level);
            target[i] += layer.Flutter.Depth == 0 ? value : value * Flutter(layer.Flutter, i / rate);
        }
    }

    static double Flutter(Layer.Sway flutter, double seconds) =>
        1 - flutter.Depth * (0.5 + 0.5 * Math.Cos(Math.Tau * flutter.Speed * seconds));

    static void Add(double[] mix, PlayedNote note, Instrument instrument, double level, double rate, Dice dice)
    {
        Span<double> target = SliceFrom(mix, note.Start, rate);
        double[] sound = instrument.Play(note.Hertz, target.Length, rate, note.Length ?? Instrument.DefaultLength, dice);
        double strength = level * Decibels.ToFactor(note.Decibels);
        int end = note.Length is { } length && instrument.RingsOn ? (int)(length * rate / 1000) : sound.Length;
        for (int i = 0; i < sound.Length; i++)
            target[i] += strength * (i <= end ? sound[i] : sound[i] * Math.Max(0, 1 - (i - end) / (DampingSeconds * rate)));
    }

    static Span<double> SliceFrom(double[] mix, double milliseconds, double rate)
    {
        int start = (int)(milliseconds * rate / 1000);
        if (start < 0 || start >= mix.Length) throw new FormatException($"the sound ends before {milliseconds} ms");
        return mix.AsSpan(start);
    }

    /// <summary>Makes the end of a loop run into its beginning.</summary>
    static double[] CloseLoop(double[] mix, int length, Recipe.Seam kind)
    {
        double[] loop = mix[..length];
        int seam = mix.Length - length;
        for (int i = 0; i < Math.Min(seam, length); i++)
        {
            double angle = Math.PI / 2 * i / seam;
            loop[i] = kind == Recipe.Seam.Wrap ? mix[i] + mix[length + i] : mix[i] * Math.Sin(angle) + mix[length + i] * Math.Cos(angle);
        }
        return loop;
    }
}
