namespace NetMessage;

/// <summary>The box that is filled with coins from ranked matches.</summary>
public static class MatchBoxLimits
{
    /// <summary>How often the box can be filled before it must be opened.</summary>
    public const int MaxFillings = 50;

    public const int HighestLevel = 3;
}
