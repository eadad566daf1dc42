namespace Plumefrolic;

/// <summary>The player's state on the way to a friendly match.</summary>
public enum eFRIENDLY_MATCH_STATE
{
    NONE,
    FRIEND_INVITE,
    CHAT_INVITE,
    CLAN_INVITE,

    /// <summary>Has requested a room, and will be its host.</summary>
    REQUEST,

    RECEIVE_READY,

    /// <summary>Has accepted, and comes as a guest.</summary>
    RECEIVE,

    PLAY,
    OBSERVER,
    NULL,
}
