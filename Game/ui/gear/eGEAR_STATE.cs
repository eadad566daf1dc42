namespace Q4;

/// <summary>What the bag is open for, and what a result is about.</summary>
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
