namespace Q4;

/// <summary>A stored thing: its name, and how it stands.</summary>
public sealed class CollistionData
{
    public string ObjectName = "";
    public Matrix matrix = new();
}
