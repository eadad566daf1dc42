namespace Q4;

/// <summary>A stored object with its name and placement.</summary>
public sealed class CollistionData
{
    public string ObjectName = "";
    public Matrix matrix = new();
}
