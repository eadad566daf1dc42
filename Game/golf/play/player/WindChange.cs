namespace Plumefrolic;

/// <summary>What becomes of a hole's wind before a stroke. What isn't named stays.</summary>
public readonly record struct WindChange
{
    /// <summary>It blows with another speed.</summary>
    public bool WindSpeed { get; init; }

    /// <summary>It turns.</summary>
    public bool WindDirect { get; init; }

    /// <summary>The speed comes from the lower half of what the hole has.</summary>
    public bool LowWind { get; init; }

    /// <summary>It stops, whatever else is named.</summary>
    public bool NoWind { get; init; }
}
