namespace pv;

/// <summary>What is being staged.</summary>
public enum DIRECTIONTYPE
{
    IMPACT = 0,
    HOLEIN = 1,
    AWARD = 3,
    AWARD_PODIUM = 4,

    NONE = 5,
}
