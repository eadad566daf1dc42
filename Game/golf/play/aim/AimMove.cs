namespace Plumefrolic;

/// <summary>How the aim goes to a point. Usually it goes exactly there, and the golfer turns to it.</summary>
public readonly record struct AimMove
{
    /// <summary>Only the direction counts: the aim is at the club's full distance.</summary>
    public bool ResetPin { get; init; }

    /// <summary>A point behind the present aim is ignored.</summary>
    public bool ForwardOnly { get; init; }

    /// <summary>The golfer stays as it stands.</summary>
    public bool KeepsGolfer { get; init; }
}
