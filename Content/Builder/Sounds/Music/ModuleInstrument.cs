namespace Plumefrolic.Content;

/// <summary>An instrument of a module: recorded notes, and the envelope of held ones.</summary>
/// <param name="Tops">The highest note that each sample serves.</param>
sealed record ModuleInstrument(ModuleSample[] Samples, int[] Tops, ModuleInstrument.Shape? Swell = null)
{
    const int HeaderSize = 263;
    const int Keys = 96;
    const int LowestKey = 12;
    const int EnvelopePoints = 12;

    /// <param name="Points">The envelope's points, each with its tick and volume.</param>
    /// <param name="Sustain">The point at which the envelope stays while the note is held.</param>
    public sealed record Shape(
        (short Tick, short Volume)[] Points, byte Sustain, short Fade, (byte Sweep, byte Depth, byte Rate) Vibrato = default);

    public void Write(BinaryWriter file, byte[] name)
    {
        long start = file.BaseStream.Position;
        file.Write(HeaderSize);
        file.Write(name);
        file.Write((byte)0);
        file.Write((short)Samples.Length);
        file.Write(40);
        for (int key = 0; key < Keys; key++) file.Write((byte)Array.FindIndex(Tops, top => key + LowestKey <= top));
        for (int i = 0; i < EnvelopePoints; i++)
        {
            (short tick, short volume) = Swell?.Points.ElementAtOrDefault(i) ?? default;
            file.Write(tick);
            file.Write(volume);
        }
        file.Write(new byte[4 * EnvelopePoints]);
        if (Swell is { } shape)
        {
            file.Write([(byte)shape.Points.Length, 0, shape.Sustain, 0, 0, 0, 0, 0, 3, 0, 0]);
            file.Write([shape.Vibrato.Sweep, shape.Vibrato.Depth, shape.Vibrato.Rate]);
            file.Write(shape.Fade);
        }
        file.Write(new byte[HeaderSize - (file.BaseStream.Position - start)]);
        foreach (ModuleSample sample in Samples) sample.WriteHeader(file, name);
        foreach (ModuleSample sample in Samples) sample.WriteData(file);
    }
}
