namespace Q4;

/// <summary>The player's progress on the way to a match between clans.</summary>
public enum eCLANWAR_MATCH_STATE
{
    NONE,
    FRIEND_INVITE,
    CHAT_INVITE,
    CLAN_INVITE,
    REQUEST,
    RECEIVE_READY,
    RECEIVE,
    PLAY,
    LOBBY,
    OBSERVER,
    NULL,
}
