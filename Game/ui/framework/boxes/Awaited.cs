namespace Plumefrolic;

/// <summary>What the player waits for behind the wait box. Each ends its own wait only.</summary>
[Flags]
public enum Awaited
{
    None = 0,

    /// <summary>Sequences and groups of requests to the game server.</summary>
    Server = 1,

    /// <summary>All that the web is asked for.</summary>
    Web = 2,

    /// <summary>Those who play a round beside the player.</summary>
    Company = 4,

    /// <summary>A network that may be coming back.</summary>
    Network = 8,

    /// <summary>A host who has heard that the player comes.</summary>
    Host = 16,
}
