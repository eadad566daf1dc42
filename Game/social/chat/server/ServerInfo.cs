namespace Plumefrolic;

/// <summary>The address of the chat server, and the player's key for it.</summary>
public sealed record ServerInfo
{
    public string serverIP { get; init; } = "";

    public int serverPort { get; init; }

    public int gameServerID { get; init; }

    /// <summary>The history needs it, too.</summary>
    public int loginKey { get; init; }
}
