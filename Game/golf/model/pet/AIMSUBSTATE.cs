namespace Plumefrolic;

/// <summary>How a caddie passes the time while its golfer aims, the longer the stranger.</summary>
public enum AIMSUBSTATE
{
    IDLE = 0,
    ADVICE = 1,
    SHIVER = 2,
    CHEER = 3,
    JUMP = 4,
    TURNLOOK = 5,
    WASHUP = 6,
    FIGHTING = 7,
    SLEEP = 8,
    TOUCHSPIN = 9,
    MAX = 10,
}
