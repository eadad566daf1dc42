namespace pv;

/// <summary>The lies as the ball feels them: out-of-bounds and other variants of a lie belong to its plain group.</summary>
public enum TERRAINGROUP
{
    TG_TEEINGGROUND = 0,
    TG_FAIRWAY = 1,
    TG_EDGE = 2,
    TG_GREEN = 3,
    TG_SEMIROUGH = 4,
    TG_HEAVYROUGH = 5,
    TG_BUNKER = 6,
    TG_ROAD = 7,
    TG_WATERHAZARD = 8,
    TG_HOLE = 9,
    TG_SLIDE = 10,
    TG_SWAMP = 11,
    TG_UNKNOWN = 12,
    TG_COUNT = 13,
}
