namespace NetMessage;

/// <summary>Where something is said. The first four have a tab each.</summary>
public enum CHAT_CONTENT
{
    CHANNEL = 0,

    /// <summary>Whispers between two.</summary>
    FRIEND = 1,
    CLAN = 2,
    ALARM = 3,

    /// <summary>What the game itself tells.</summary>
    NOTICE = 100,
    UNIVERSAL = 101,
    COUNT = 102,
}
