namespace NetMessage;

/// <summary>A round of the near-pin game.</summary>
public static class NearPinRound
{
    public const int Balls = 3;

    /// <summary>The ticket that pays for a round when the free ones have been used.</summary>
    public const int Ticket = 460001;
}
