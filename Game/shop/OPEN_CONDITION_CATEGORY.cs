namespace Plumefrolic;

/// <summary>The condition that opens an offer.</summary>
public enum OPEN_CONDITION_CATEGORY
{
    LEVEL,
    GEAR_ENCHANT_MAX,
    GEAR_ENCHANT_COUNT,
    GEAR_SET_COMPLETE,
    GEAR_GET,
    COSTUME_GET,
    COSTUME_COMBINE_COUNT,
    CADDIE_GET,
    MATCH_GRADE,
    SINGLE_MODE_DIVION,
    TEAMMATCH_GRADE,
    EVENT_MODE,
    SINGLE_PLAY_COUNT,
    MULTI_PLAY_COUNT,
    COMEBACK_PACKAGE,
    MAX,
}
