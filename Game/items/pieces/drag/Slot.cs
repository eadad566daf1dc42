namespace Plumefrolic;

/// <summary>A slot for a piece, either in the list or as the target.</summary>
public sealed class Slot : Component
{
    public ItemDragable m_Item;

    /// <summary>Covers a piece in the list while it is in the target slot.</summary>
    public SceneObject m_Used;

    public SLOT_STATE CurSlotState { get; private set; }

    public SkillPieceData? CurItemData { get; private set; }

    public void SetItemData(SkillPieceData? piece, SLOT_STATE state)
    {
        (CurItemData, CurSlotState) = (piece, state);
        m_Item.Object.Active = piece is not null;
        if (piece is not null) m_Item.m_Icon.SetDataInfo(piece);
        m_Used.Active = state == SLOT_STATE.ITEM_EQUIP_INVEN;
    }

    /// <summary>A touch does the same as dragging.</summary>
    public void OnClickSlot() => Object.GetInParents<ItemInventory>()!.Move(this);
}
