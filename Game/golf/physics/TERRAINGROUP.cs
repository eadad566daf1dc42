namespace pv;

/// <summary>The lies that differ for the ball: out-of-bounds and other variants belong to the group of their basic lie.</summary>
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
