namespace Q4;

/// <summary>The player's progress with one piece of a set.</summary>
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
