namespace Q4;

/// <summary>What a piece of news is about.</summary>
public enum eNEWS_CATEGORY
{
    SEASON_OPEN = 1001,
    SEASON_RANK,
    SEASON_END,
    POST_SEASON_OPEN,
    POST_SEASON_RANK,
    HOLE_IN_ONE,
    POST_SEASON_END_1,
    POST_SEASON_END_2,
    MAXIMUM_POW,
    ALBATROSS,
    CHIP_IN,
    SEASON_TOP,
    RIVAL_MATCH_OPEN,
    RIVAL_MATCH_RESULT,
    COSTUME_1,
    GEAR_1,
    SPEND_ITEM_1,
    COUNT,
}
