namespace NetMessage;

/// <summary>What games and the chat server agree on.</summary>
public static class ChatRules
{
    /// <summary>Letters.</summary>
    public const int LongestLine = 120;

    /// <summary>How many lines of a conversation are kept.</summary>
    public const int Kept = 100;
}
