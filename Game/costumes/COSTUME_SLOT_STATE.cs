namespace Plumefrolic;

/// <summary>How it stands with one part of an outfit.</summary>
public enum COSTUME_SLOT_STATE
{
    /// <summary>The wearer's own.</summary>
    NONE,
    CUR_EQUIP,

    /// <summary>The player's, but not worn yet.</summary>
    WEAR_TRY,

    /// <summary>Part of a set that is shown: a touch takes it off.</summary>
    SET_ITEM_OFF,

    /// <summary>Taken off of such a set: a touch clears that away.</summary>
    SET_ITEM_CLEAR,

    /// <summary>Only tried on: it has to be bought first.</summary>
    LOCK,
}
