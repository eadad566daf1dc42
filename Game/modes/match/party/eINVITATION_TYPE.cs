namespace Plumefrolic;

/// <summary>How two become partners.</summary>
public enum eINVITATION_TYPE
{
    FRIEND_INVITE,
    CHAT_INVITE,
    CLAN_INVITE,

    /// <summary>The server finds somebody.</summary>
    SOLO_INVITE,

    /// <summary>Nobody is asked.</summary>
    COUNT,
}
