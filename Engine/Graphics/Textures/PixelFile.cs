namespace Engine;

/// <summary>Stores pixels whose four bytes are numbers instead of a colour. Image formats would change them.</summary>
public static class PixelFile
{
    public const string Extension = ".pixels";

    public static void Write(BinaryWriter writer, int width, int height, byte[] pixels)
    {
        writer.Write(width);
        writer.Write(height);
        CompressedBytes.Write(writer, pixels);
    }

    public static (int Width, int Height, byte[] Pixels) Read(BinaryReader reader)
    {
        (int width, int height) = (reader.ReadInt32(), reader.ReadInt32());
        if (width is <= 0 or > 16384 || height is <= 0 or > 16384) throw new InvalidDataException("its pixels are damaged");
        return (width, height, CompressedBytes.Read(reader, width * height * 4));
    }
}
