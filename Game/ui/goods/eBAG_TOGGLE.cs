namespace Q4;

/// <summary>What the player's things are sorted into.</summary>
public enum eBAG_TOGGLE
{
    EQUIP,
    GOLDENBIRDIE,
    SPEND_ITEMS,
    COSTUMES,
    COSTUME_MATERIALS,
    CADDIE_PIECES,
    MAX,
}
