namespace Plumefrolic;

/// <summary>What a golfer must be, have or do for a special rule to count.</summary>
public enum SPECIAL_RULE_CONDITION
{
    NONE = 0,
    CHARACTER = 1,
    CHARACTER_LEVEL = 2,
    COSTUME_GRADE = 3,
    COSTUME_ID = 4,
    GEAR_GRADE = 5,
    GEAR_ID = 6,
    CADDIE_LV = 7,
    CADDIE_ID = 8,

    /// <summary>A golfer of the player's team is listed.</summary>
    INCLUDE_CHARACTER = 9,

    /// <summary>A special skill is chosen.</summary>
    FIELD_ITEM = 10,
}
