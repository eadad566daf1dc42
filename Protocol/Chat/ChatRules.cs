namespace NetMessage;

/// <summary>The rules that the game and the chat server share.</summary>
public static class ChatRules
{
    /// <summary>In characters.</summary>
    public const int MaxLineLength = 120;

    /// <summary>The number of stored lines per conversation.</summary>
    public const int MaxStoredLines = 100;

    // The results of a player's message or request.

    public const int Refused = 0, Done = 1;

    /// <summary>The line was sent but not saved, because the server can't write to its disk.</summary>
    public const int NotStored = 2;
}
