namespace NetMessage;

/// <summary>The channel of a message. The first four have their own tabs.</summary>
public enum CHAT_CONTENT
{
    CHANNEL = 0,

    /// <summary>Private messages between two players.</summary>
    FRIEND = 1,
    CLAN = 2,
    ALARM = 3,

    /// <summary>Messages from the game itself.</summary>
    NOTICE = 100,
    UNIVERSAL = 101,
    COUNT = 102,
}
