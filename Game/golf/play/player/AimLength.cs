namespace Plumefrolic;

/// <summary>How far a golfer aims.</summary>
public enum AimLength
{
    /// <summary>As far as the place lies that is aimed at.</summary>
    Place,

    /// <summary>As far as the club reaches that fits the way to the cup.</summary>
    Club,

    /// <summary>As far as the club reaches, but not beyond the cup.</summary>
    Cup,
}
