namespace NetMessage;

public enum ePARTY_MEMBER_STATUS : byte
{
    NONE = 0,
    READY = 1,
    GAME_PLAY = 2,
    GAME_RESULT = 3,
    END = 4,
}
