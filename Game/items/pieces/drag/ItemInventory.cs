namespace Plumefrolic;

/// <summary>All pieces side by side, and the place to which one of them is dragged.</summary>
public sealed class ItemInventory : Component
{
    public Slot[] SlotsInInventory;
    public Slot m_Deck;

    /// <summary>Another piece lies where one is wanted, or none.</summary>
    public Action Changed { get; set; } = static () => { };

    /// <param name="wanted">Lies in its place from the beginning.</param>
    public void Fill(IReadOnlyList<SkillPieceData> pieces, SkillPieceData wanted)
    {
        for (int i = 0; i < SlotsInInventory.Length; i++)
            SlotsInInventory[i].SetItemData(i < pieces.Count ? pieces[i] : null,
                i < pieces.Count ? SLOT_STATE.ITEM_ONLY_INVEN : SLOT_STATE.ITEM_EMPTY);
        m_Deck.SetItemData(null, SLOT_STATE.ITEM_EMPTY);
        Move(GetSlotFromInventory(wanted));
    }

    Slot GetSlotFromInventory(SkillPieceData piece) => Array.Find(SlotsInInventory, slot => slot.CurItemData == piece)!;

    public void Drop(Slot from, PointerEvent pointer)
    {
        bool isToDeck = IsOver(m_Deck, pointer);
        if (from == m_Deck ? Array.Exists(SlotsInInventory, slot => IsOver(slot, pointer)) : isToDeck) Move(from);
    }

    static bool IsOver(Slot slot, PointerEvent pointer) => slot.Rect.Bounds.Contains(pointer.In(slot.Rect));

    /// <summary>Brings a piece of the list to where it is wanted, in place of what lies there; or back from there.</summary>
    public void Move(Slot from)
    {
        if (from.CurSlotState is SLOT_STATE.ITEM_EMPTY or SLOT_STATE.ITEM_EQUIP_INVEN) return;
        if (m_Deck.CurItemData is { } held) GetSlotFromInventory(held).SetItemData(held, SLOT_STATE.ITEM_ONLY_INVEN);
        if (from == m_Deck) m_Deck.SetItemData(null, SLOT_STATE.ITEM_EMPTY);
        else
        {
            m_Deck.SetItemData(from.CurItemData, SLOT_STATE.ITEM_EQUIP_DECK_CHANGE_TRUE);
            from.SetItemData(from.CurItemData, SLOT_STATE.ITEM_EQUIP_INVEN);
        }
        Changed();
    }
}
