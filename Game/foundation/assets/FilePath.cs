namespace Q4;

/// <summary>The folder (normally from <see cref="PathData"/>) and name of an asset.</summary>
public readonly record struct FilePath(string path, string name)
{
    public string FullPath => path + name;
}
