namespace NetMessage;

public enum eCHAR_DECK_TYPE : byte
{
    NONE = 0,
    MATCH = 1,
    FRIENDLY_MATCH = 2,
    CLUB_MATCH = 3,
    MAX = 4,
    SINGLE_GAME = 200,
}
