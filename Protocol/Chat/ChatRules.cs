namespace NetMessage;

/// <summary>What games and the chat server agree on.</summary>
public static class ChatRules
{
    /// <summary>Letters.</summary>
    public const int LongestLine = 120;

    /// <summary>How many lines of a conversation are kept.</summary>
    public const int Kept = 100;

    // What becomes of something that a player says or wants.

    public const int Refused = 0, Done = 1;

    /// <summary>The server's disk takes nothing: those who were to read it later won't.</summary>
    public const int Unkept = 2;
}
