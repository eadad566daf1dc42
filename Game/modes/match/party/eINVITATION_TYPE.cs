namespace Plumefrolic;

/// <summary>How two players become partners.</summary>
public enum eINVITATION_TYPE
{
    FRIEND_INVITE,
    CHAT_INVITE,
    CLAN_INVITE,

    /// <summary>The server finds a partner.</summary>
    SOLO_INVITE,

    /// <summary>No invitation.</summary>
    COUNT,
}
