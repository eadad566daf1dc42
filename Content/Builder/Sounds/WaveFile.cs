using System.Text;

namespace Plumefrolic.Content;

/// <summary>Writes sounds as WAV files: one channel, 16 bits.</summary>
static class WaveFile
{
    const int BytesPerSample = 2;

    public static byte[] Write(double[] samples, int rate)
    {
        var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes, Encoding.ASCII);
        int size = samples.Length * BytesPerSample;
        file.Write("RIFF"u8);
        file.Write(36 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)1);
        file.Write(rate);
        file.Write(rate * BytesPerSample);
        file.Write((short)BytesPerSample);
        file.Write((short)(8 * BytesPerSample));
        file.Write("data"u8);
        file.Write(size);
        foreach (double sample in samples) file.Write((short)Math.Round(Math.Clamp(sample, -1, 1) * short.MaxValue));
        return bytes.ToArray();
    }
}
