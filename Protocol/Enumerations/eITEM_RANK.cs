namespace NetMessage;

public enum eITEM_RANK : byte
{
    NONE = 0,
    NORMAL = 1,
    PREMIUM = 2,
    RARE = 3,
    EPIC = 4,
    LEGENDARY = 5,
    ULTIMATE = 6,
    MAX = 7,
}
