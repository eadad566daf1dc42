namespace Plumefrolic;

/// <summary>The gear that a golfer uses in the clan war instead of what it wears elsewhere.</summary>
public sealed class UI_ClanWarGearChangePopup : UIPopupBase
{
    public Q4Text m_Golfer;
    public UI_GearSlot[] mEquipGear = [];
    public UI_GearTiles m_GearScrollViewController;

    eCHAR_TYPE m_CharType;
    ITEM_TYPE m_currentSlot;

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (UI_GearSlot slot in mEquipGear) slot.Picked = SetScroll;
        m_GearScrollViewController.Touched = OnScrollSelectItem;
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_CharType = metadata.Get("CHAR_TYPE", eCHAR_TYPE.D01);
        m_Golfer.text = CTextData.GetTextFormat("CLUB_WAR_GEAR_OF", CUtil.GetCharacterName(m_CharType));
        SetScroll(metadata.Get("ITEM_SELECT", ITEM_TYPE.WOOD));
    }

    /// <summary>Shows the alternatives for a slot: gear that no golfer uses yet, and that isn't fitted to another one.</summary>
    void SetScroll(ITEM_TYPE slot)
    {
        bool isOtherSlot = slot != m_currentSlot;
        m_currentSlot = slot;
        foreach (UI_GearSlot gearSlot in mEquipGear)
        {
            gearSlot.SetData(m_CharType, War.GetEquipID(m_CharType, gearSlot.m_Type));
            gearSlot.m_Chosen.Active = gearSlot.m_Type == slot;
        }
        m_GearScrollViewController.Show(Inventory.GetSortedHaveGearList(slot).FindAll(item => !War.IsEquip(item.server_idx)
            && (item.fitting_char_slot == ServerItemData.NOBODY || item.fitting_char_slot == (byte)m_CharType)),
            resetPosition: isOtherSlot);
    }

    void OnScrollSelectItem(ServerItemData item)
    {
        if (IsSpecial(item) && mEquipGear.Any(gearSlot => gearSlot.m_Type != m_currentSlot && IsSpecial(GetEquippedGear(gearSlot))))
        {
            Windows.ShowInstancePopup("GEAR_MENU35"); // only one special piece is allowed
            return;
        }
        Windows.ShowGearInfoPopup(item.server_idx, m_CharType, EquipGear, UI_PopupGearInfo.EquipButton);
    }

    void EquipGear(ulong gear)
    {
        War.SetEquipID(m_CharType, m_currentSlot, gear);
        SetScroll(m_currentSlot);
    }

    ServerItemData GetEquippedGear(UI_GearSlot gearSlot) => Inventory.GetHaveItem(War.GetEquipID(m_CharType, gearSlot.m_Type));

    static bool IsSpecial(ServerItemData item) => item.itemInfo.sortType == ITEM_SORT_TYPE.SPECIAL;
}
