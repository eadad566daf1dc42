namespace NetMessage;

public enum eHOLE_CUP_DIFFICULTY : byte
{
    NONE = 0,
    EASY = 1,
    NORMAL = 2,
    HARD = 3,
}
