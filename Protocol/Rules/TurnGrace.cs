namespace NetMessage;

/// <summary>The additional seconds that the server waits after the end of a match's turn.</summary>
public static class TurnGrace
{
    /// <summary>For a running gauge. The slowest cursor needs nine seconds, and upgrading a press takes four more.</summary>
    public const int GaugeSeconds = 15;

    /// <summary>For a player who has lost the connection, and may reconnect. It is included in the clock that the others see.</summary>
    public const int AbsenceSeconds = 10;
}
