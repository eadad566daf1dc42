namespace Plumefrolic;

/// <summary>What a caddie does while its golfer aims. The longer it takes, the sillier it gets.</summary>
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
