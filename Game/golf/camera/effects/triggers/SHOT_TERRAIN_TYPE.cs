namespace Q4.effect;

public enum SHOT_TERRAIN_TYPE
{
    FAIRWAY = 0,
    ROUGH = 1,
    GREEN = 2,
    BUNKER = 3,
    ROAD = 4,
    MAX = 5,
}
