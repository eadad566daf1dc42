namespace Q4;

/// <summary>The categories of the player's items.</summary>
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
