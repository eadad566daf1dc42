namespace NetMessage;

public enum eABILITY_TYPE
{
    MIN = 0,
    POWER = 0,
    CONTROL = 1,
    IMPACT = 2,
    MENTAL = 3,
    PUTT = 4,
    MAX = 5,
}
