namespace pv;

/// <summary>The levels of celebration at the cup.</summary>
public enum HOLECUPEFFECT
{
    NONE = 0,
    PAR = 1,
    BIRDIE = 2,
    EAGLE = 3,
    HOLEINONE = 4,
}
