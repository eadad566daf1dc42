namespace pv;

/// <summary>How much the cup itself celebrates a ball.</summary>
public enum HOLECUPEFFECT
{
    NONE = 0,
    PAR = 1,
    BIRDIE = 2,
    EAGLE = 3,
    HOLEINONE = 4,
}
