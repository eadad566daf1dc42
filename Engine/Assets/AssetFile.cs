namespace Engine;

/// <summary>One packed file: the name that messages use, and where it lies on the disk.</summary>
public sealed record AssetFile(string Name, string DiskPath)
{
    public byte[] ReadBytes() => System.IO.File.ReadAllBytes(DiskPath);

    public Stream Open() => System.IO.File.OpenRead(DiskPath);

    public string ReadText() => System.IO.File.ReadAllText(DiskPath);
}
