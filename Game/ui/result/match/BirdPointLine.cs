namespace Plumefrolic;

/// <summary>A reason for bird points.</summary>
public sealed record BirdPointLine(string Name, int Count, float Points)
{
    /// <summary>For loading a save.</summary>
    public BirdPointLine() : this("", 0, 0f) { }
}
