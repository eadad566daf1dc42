namespace Plumefrolic;

/// <summary>A change of a hole's wind before a stroke. Everything not listed stays.</summary>
public readonly record struct WindChange
{
    /// <summary>Draws a new speed.</summary>
    public bool WindSpeed { get; init; }

    /// <summary>Draws a new direction.</summary>
    public bool WindDirect { get; init; }

    /// <summary>Limits the new speed to the lower half of the hole's range.</summary>
    public bool LowWind { get; init; }

    /// <summary>Stops the wind, regardless of the other values.</summary>
    public bool NoWind { get; init; }
}
