namespace Plumefrolic;

/// <summary>How the aim moves to a point. By default it moves exactly there, and the golfer turns towards it.</summary>
public readonly record struct AimMove
{
    /// <summary>Whether only the direction matters: the aim is then at the club's full distance.</summary>
    public bool DirectionOnly { get; init; }

    /// <summary>Whether to ignore points behind the current aim.</summary>
    public bool ForwardOnly { get; init; }

    /// <summary>Whether the golfer keeps its position.</summary>
    public bool KeepsGolfer { get; init; }
}
