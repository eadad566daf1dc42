namespace Plumefrolic;

/// <summary>The content of a slot in a grid with drag and drop.</summary>
public enum SLOT_STATE
{
    ITEM_EMPTY,

    /// <summary>In the list and free to be dragged.</summary>
    ITEM_ONLY_INVEN,

    /// <summary>In the target slot. Its place in the list stays reserved.</summary>
    ITEM_EQUIP_INVEN,

    /// <summary>In the target slot, where another item may replace it.</summary>
    ITEM_EQUIP_DECK_CHANGE_TRUE,
}
