namespace Q4;

/// <summary>A folder, normally one of <see cref="PathData"/>, and the name of an asset in it.</summary>
public readonly record struct FilePath(string path, string name)
{
    public string FullPath => path + name;
}
