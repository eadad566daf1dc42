namespace NetMessage;

/// <summary>A round of the near-pin game.</summary>
public static class NearPinRound
{
    public const int Balls = 3;

    /// <summary>Pays a round when the free ones are played.</summary>
    public const int Ticket = 460001;
}
