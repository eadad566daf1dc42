namespace Plumefrolic;

/// <summary>The distance of a golfer's aim.</summary>
public enum AimLength
{
    /// <summary>Exactly to the aimed place.</summary>
    Place,

    /// <summary>The full distance of the club that suits the way to the cup.</summary>
    Club,

    /// <summary>The full distance of the club, but not beyond the cup.</summary>
    Cup,
}
