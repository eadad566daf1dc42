namespace NetMessage;

public enum eWIND_VELOCITY : byte
{
    NONE = 0,
    SLOW = 1,
    NORMAL = 2,
    FAST = 3,
}
