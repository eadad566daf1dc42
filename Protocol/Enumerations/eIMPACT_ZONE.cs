namespace NetMessage;

public enum eIMPACT_ZONE
{
    PERFECT = 0,
    NEAR_PERFECT = 1,
    NICE = 2,
    GOOD = 3,
    NORMAL = 4,
    MISS = 5,
    MAX = 6,
}
