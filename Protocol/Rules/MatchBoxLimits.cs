namespace NetMessage;

/// <summary>The box that the coins of ranked matches fill.</summary>
public static class MatchBoxLimits
{
    /// <summary>How often it can be filled before it is opened.</summary>
    public const int Fillings = 50;

    public const int HighestLevel = 3;
}
