namespace Plumefrolic;

/// <summary>The state of one part of an outfit.</summary>
public enum COSTUME_SLOT_STATE
{
    /// <summary>The wearer's own.</summary>
    NONE,
    CUR_EQUIP,

    /// <summary>The player's, but not worn yet.</summary>
    WEAR_TRY,

    /// <summary>Part of a set that is shown: a touch takes it off.</summary>
    SET_ITEM_OFF,

    /// <summary>A part of that set that was taken off. A touch puts it on again.</summary>
    SET_ITEM_CLEAR,

    /// <summary>A piece that is only tried on and has to be bought first.</summary>
    LOCK,
}
