namespace NetMessage;

/// <summary>Seconds that the server waits beyond a match's turn.</summary>
public static class TurnGrace
{
    /// <summary>For a gauge that runs. The calmest cursor needs nine, and a press that luck lifts four more.</summary>
    public const int Gauge = 15;

    /// <summary>For a partner or an opponent who has lost his line, and finds back to his pair. The others see them on his clock.</summary>
    public const int Absence = 10;
}
