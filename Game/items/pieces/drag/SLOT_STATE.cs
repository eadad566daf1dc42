namespace Plumefrolic;

/// <summary>What lies in a place of a grid in which things are dragged.</summary>
public enum SLOT_STATE
{
    ITEM_EMPTY,

    /// <summary>One of all that there is, free to be dragged.</summary>
    ITEM_ONLY_INVEN,

    /// <summary>It has been dragged to where it is wanted. Its place in the list takes it back.</summary>
    ITEM_EQUIP_INVEN,

    /// <summary>It lies where it is wanted, and another thing may take its place.</summary>
    ITEM_EQUIP_DECK_CHANGE_TRUE,
}
