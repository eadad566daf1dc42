namespace NetMessage;

/// <summary>The state of an invitation to a round.</summary>
public enum eCHAT_GAMEINVITE_STATE
{
    INVITE = 0,
    ACCEPT = 1,
    ROOM = 2,
    PLAYING = 3,
    CANCELLED = 4,
}
