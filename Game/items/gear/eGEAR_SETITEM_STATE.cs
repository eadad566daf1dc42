namespace Q4;

/// <summary>What the player has of a set's piece.</summary>
public enum eGEAR_SETITEM_STATE
{
    /// <summary>The set has no such piece.</summary>
    VOID,
    NONE,
    HAVE,
    EQUIP,

    /// <summary>Gear of another set stands in for it.</summary>
    EQUIP_SUB,
}
