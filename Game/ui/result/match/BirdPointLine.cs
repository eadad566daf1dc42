namespace Plumefrolic;

/// <summary>One thing that earned bird points.</summary>
public sealed record BirdPointLine(string Name, int Count, float Points)
{
    /// <summary>For reading a save.</summary>
    public BirdPointLine() : this("", 0, 0f) { }
}
