namespace Plumefrolic;

/// <summary>The reasons for the wait box. Each of them ends separately.</summary>
[Flags]
public enum WaitReason
{
    None = 0,

    /// <summary>Sequences and groups of requests to the game server.</summary>
    Server = 1,

    /// <summary>All requests to the web server.</summary>
    Web = 2,

    /// <summary>The other players of a round.</summary>
    OtherPlayers = 4,

    /// <summary>A network that may be coming back.</summary>
    Network = 8,

    /// <summary>A host whose invitation the player has accepted.</summary>
    Host = 16,
}
