namespace Plumefrolic.Content;

/// <summary>What happens on one channel at one tick.</summary>
/// <param name="Note">0 to change only the volume.</param>
readonly record struct Cell(int Note, Voice Voice, int Volume)
{
    const byte KeyOff = 97;
    const byte Packed = 0x80;
    const byte VolumeBase = 0x10;

    /// <summary>Modules count from C-0, which has number 12.</summary>
    const int LowestNote = 11;

    /// <summary>Lets go of a held note.</summary>
    public static readonly Cell Release = new(KeyOff, default, 0);

    /// <summary>Silences a note that would ring on.</summary>
    public static readonly Cell Silence = default;

    public static void WriteEmpty(BinaryWriter file) => file.Write(Packed);

    public void Write(BinaryWriter file, Channels channels)
    {
        byte volume = (byte)(VolumeBase + Volume);
        if (Note == KeyOff) file.Write([Packed | 1, KeyOff]);
        else if (Note == 0) file.Write([Packed | 4, volume]);
        else file.Write([Packed | 7, (byte)(Note - LowestNote), channels.GetInstrument(Voice), volume]);
    }
}
