namespace Q4;

/// <summary>The kinds of work in the bag. Also describes the kind of a result.</summary>
public enum eGEAR_STATE
{
    MAIN,
    ENCHANT,
    UPGRADE,
    TRANSFER,
    FITTING,
    SELL,
    SKILLCARD_EQUIP,
    SKILLCARD_ENCHANT,
    SKILLCARD_SELL,
    RESET,
    NONE,
}
