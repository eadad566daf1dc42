using System.Numerics;

namespace Plumefrolic;

/// <summary>A piece that follows the pointer from one slot to another. Dropped anywhere else it goes back.</summary>
public sealed class ItemDragable : Component, IDragBegin, IDrag, IDragEnd
{
    public UI_SkillPieceIcon m_Icon;

    Vector2 initialPosition;

    Slot SourceSlot => Object.GetInParents<Slot>()!;

    /// <summary>A piece that is already in the target slot can't be dragged from the list again.</summary>
    bool IsLocked => SourceSlot.CurSlotState == SLOT_STATE.ITEM_EQUIP_INVEN;

    public void OnDragBegin(PointerEvent pointer)
    {
        initialPosition = m_Icon.Rect.AnchoredPosition;
        SourceSlot.Transform.SiblingIndex = SourceSlot.Transform.Parent!.Children.Count - 1; // above the others
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!IsLocked) m_Icon.Rect.AnchoredPosition += new Vector2(pointer.Delta.X, -pointer.Delta.Y) / UISpace.Scale;
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        m_Icon.Rect.AnchoredPosition = initialPosition;
        if (!IsLocked) Object.GetInParents<ItemInventory>()!.Drop(SourceSlot, pointer);
    }
}
