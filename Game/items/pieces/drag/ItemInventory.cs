namespace Plumefrolic;

/// <summary>The list of all pieces and the target slot.</summary>
public sealed class ItemInventory : Component
{
    public Slot[] SlotsInInventory;
    public Slot m_Deck;

    /// <summary>Called when the content of the target slot changes.</summary>
    public Action Changed { get; set; } = static () => { };

    /// <param name="initialPiece">The piece that is in the target slot at first.</param>
    public void Fill(IReadOnlyList<SkillPieceData> pieces, SkillPieceData initialPiece)
    {
        for (int i = 0; i < SlotsInInventory.Length; i++)
            SlotsInInventory[i].SetItemData(i < pieces.Count ? pieces[i] : null,
                i < pieces.Count ? SLOT_STATE.ITEM_ONLY_INVEN : SLOT_STATE.ITEM_EMPTY);
        m_Deck.SetItemData(null, SLOT_STATE.ITEM_EMPTY);
        Move(GetSlotFromInventory(initialPiece));
    }

    Slot GetSlotFromInventory(SkillPieceData piece) => Array.Find(SlotsInInventory, slot => slot.CurItemData == piece)!;

    public void Drop(Slot from, PointerEvent pointer)
    {
        bool isOverDeck = IsOver(m_Deck, pointer);
        if (from == m_Deck ? Array.Exists(SlotsInInventory, slot => IsOver(slot, pointer)) : isOverDeck) Move(from);
    }

    static bool IsOver(Slot slot, PointerEvent pointer) => slot.Rect.Bounds.Contains(pointer.GetPositionIn(slot.Rect));

    /// <summary>Moves a piece from the list into the target slot, replacing the one there, or back into the list.</summary>
    public void Move(Slot from)
    {
        if (from.CurSlotState is SLOT_STATE.ITEM_EMPTY or SLOT_STATE.ITEM_EQUIP_INVEN) return;
        if (m_Deck.CurItemData is { } currentPiece)
            GetSlotFromInventory(currentPiece).SetItemData(currentPiece, SLOT_STATE.ITEM_ONLY_INVEN);
        if (from == m_Deck) m_Deck.SetItemData(null, SLOT_STATE.ITEM_EMPTY);
        else
        {
            m_Deck.SetItemData(from.CurItemData, SLOT_STATE.ITEM_EQUIP_DECK_CHANGE_TRUE);
            from.SetItemData(from.CurItemData, SLOT_STATE.ITEM_EQUIP_INVEN);
        }
        Changed();
    }
}
