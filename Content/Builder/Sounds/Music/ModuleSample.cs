namespace Plumefrolic.Content;

/// <summary>A recorded note of a module's instrument.</summary>
/// <param name="Loop">How many samples at the end repeat for ever; 0 for a note that ends.</param>
/// <param name="Pan">0 left, 255 right.</param>
/// <param name="Tuning">The transposition that makes a note sound as written: semitones, and 128ths of a semitone.</param>
sealed record ModuleSample(short[] Data, int Loop, int Pan, (int Semitones, int Fine) Tuning)
{
    const int MaxValue = 30000;

    /// <summary>The sample rate at which modules play middle C.</summary>
    const double MiddleCRate = 8363;
    const int MiddleC = 60;

    public static ModuleSample From(double[] sound, double rate, int note, int loop, int pan, double gain)
    {
        double peak = SoundProcessing.FindPeak(sound);
        double shift = 12 * Math.Log2(rate / MiddleCRate) + MiddleC - note;
        int semitones = (int)Math.Round(shift);
        short[] data = [.. sound.Select(value => (short)(value / peak * MaxValue * gain))];
        return new ModuleSample(data, loop, pan, (semitones, (int)Math.Round((shift - semitones) * 128)));
    }

    public void WriteHeader(BinaryWriter file, byte[] name)
    {
        file.Write(2 * Data.Length);
        file.Write(Loop > 0 ? 2 * (Data.Length - Loop) : 0);
        file.Write(2 * Loop);
        file.Write((byte)64);
        file.Write((sbyte)Tuning.Fine);
        file.Write((byte)(Loop > 0 ? 0x11 : 0x10));
        file.Write((byte)Pan);
        file.Write((sbyte)Tuning.Semitones);
        file.Write((byte)0);
        file.Write(name);
    }

    /// <summary>Modules store the differences between samples.</summary>
    public void WriteData(BinaryWriter file)
    {
        short last = 0;
        foreach (short value in Data)
        {
            file.Write((short)(value - last));
            last = value;
        }
    }
}
