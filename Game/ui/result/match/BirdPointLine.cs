namespace Plumefrolic;

/// <summary>One thing that earned bird points.</summary>
public sealed record BirdPointLine(string Name, int Count, float Points);
