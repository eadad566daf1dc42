namespace Plumefrolic.Content;

/// <summary>An instrument of a module: recorded notes, and the envelope of held ones.</summary>
/// <param name="HighestNotes">The highest note that each sample serves.</param>
sealed record ModuleInstrument(ModuleSample[] Samples, int[] HighestNotes, ModuleInstrument.NoteEnvelope? Envelope = null)
{
    const int HeaderSize = 263;
    const int Keys = 96;
    const int LowestKey = 12;
    const int EnvelopePoints = 12;

    /// <param name="Points">The envelope's points, each with its tick and volume.</param>
    /// <param name="Sustain">The point at which the envelope stays while the note is held.</param>
    public sealed record NoteEnvelope(
        (short Tick, short Volume)[] Points, byte Sustain, short Fade, (byte Sweep, byte Depth, byte Rate) Vibrato = default);

    public void Write(BinaryWriter file, byte[] name)
    {
        long start = file.BaseStream.Position;
        file.Write(HeaderSize);
        file.Write(name);
        file.Write((byte)0);
        file.Write((short)Samples.Length);
        file.Write(40);
        for (int key = 0; key < Keys; key++) file.Write((byte)Array.FindIndex(HighestNotes, top => key + LowestKey <= top));
        for (int i = 0; i < EnvelopePoints; i++)
        {
            (short tick, short volume) = Envelope?.Points.ElementAtOrDefault(i) ?? default;
            file.Write(tick);
            file.Write(volume);
        }
        file.Write(new byte[4 * EnvelopePoints]);
        if (Envelope is { } envelope)
        {
            file.Write([(byte)envelope.Points.Length, 0, envelope.Sustain, 0, 0, 0, 0, 0, 3, 0, 0]);
            file.Write([envelope.Vibrato.Sweep, envelope.Vibrato.Depth, envelope.Vibrato.Rate]);
            file.Write(envelope.Fade);
        }
        file.Write(new byte[HeaderSize - (file.BaseStream.Position - start)]);
        foreach (ModuleSample sample in Samples) sample.WriteHeader(file, name);
        foreach (ModuleSample sample in Samples) sample.WriteData(file);
    }
}
