namespace Plumefrolic;

/// <summary>Where the chat is, and by what it knows the player.</summary>
public sealed record ServerInfo
{
    public string serverIP { get; init; } = "";

    public int serverPort { get; init; }

    public int gameServerID { get; init; }

    /// <summary>The history wants it too.</summary>
    public int loginKey { get; init; }
}
