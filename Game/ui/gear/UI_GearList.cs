/*
 * Drives the bag's list from the chosen tab: SetToggle normalises the requested type, then Refresh
 * rebuilds ListedItems, hands them to the tiles and updates the room counter and buttons. A
 * touched tab goes through OnClickTab, which also raises TabChanged, while code calling SetToggle
 * directly doesn't. SetToggle also connects the sort panel, so a changed order leads back to
 * Refresh. Filter is only read during Refresh, so a new filter shows after the next one.
 */
namespace Plumefrolic;

/// <summary>The bag's list: gear of one kind, cards, or stackable items. Worn items are shown elsewhere.</summary>
public sealed class UI_GearList : Component
{
    /// <summary>
    /// Indexed by tab number; WOOD stands for all kinds of gear, so tab 0 needs lastGearType to
    /// know which kind to list.
    /// </summary>
    static readonly ITEM_TYPE[] TabTypes = [ITEM_TYPE.WOOD, ITEM_TYPE.SKILL_CARD, ITEM_TYPE.USE];

    public UITabs m_Tabs;
    public UI_GearTiles m_Tiles;
    public UI_GearSort m_SortPopup;
    public SceneObject m_BtnSort;
    public Q4Text m_TextInventoryCnt;
    public SceneObject m_BtnExtendInventory;
    public SceneObject m_Room;
    public SceneObject m_RoomForGear;
    public SceneObject m_RoomForCards;
    public Q4Button m_BtnSell;
    public Color m_Enough;
    public Color m_Full;

    /// <summary>A kind of gear, SKILL_CARD, or USE for all stackable items.</summary>
    public ITEM_TYPE CurrentTabType { get; private set; } = ITEM_TYPE.WOOD;

    /// <summary>
    /// Survives a visit to the other tabs: after GOLF_BALL and then cards, touching tab 0 lists
    /// GOLF_BALL again.
    /// </summary>
    ITEM_TYPE lastGearType = ITEM_TYPE.WOOD;

    /// <summary>If set, only cards that fit into a piece are listed.</summary>
    public Predicate<ServerItemData>? Filter { get; set; }

    public Action? TabChanged { get; set; }

    /// <summary>
    /// Relies on the enum keeping all kinds of gear contiguous from WOOD to GOLF_BALL.
    /// </summary>
    static bool IsGear(ITEM_TYPE type) => type is >= ITEM_TYPE.WOOD and <= ITEM_TYPE.GOLF_BALL;

    public void SetToggle(ITEM_TYPE type)
    {
        CurrentTabType = IsGear(type) || type == ITEM_TYPE.SKILL_CARD ? type : ITEM_TYPE.USE;
        if (IsGear(type)) lastGearType = type;
        m_Tabs.Current = IsGear(CurrentTabType) ? 0 : Array.IndexOf(TabTypes, CurrentTabType);
        m_SortPopup.Object.Active = false;
        m_SortPopup.Changed = () => Refresh(resetPosition: true);
        Refresh(resetPosition: true);
    }

    public void OnClickTab(int tab)
    {
        SetToggle(tab == 0 ? lastGearType : TabTypes[tab]);
        TabChanged?.Invoke();
    }

    public IReadOnlyList<ServerItemData> ListedItems { get; private set; } = [];

    public void Refresh(bool resetPosition = false)
    {
        // Without a Filter the comparison is null != false, which is true, so all free items stay.
        // Stackable items skip both tests.
        ListedItems = CurrentTabType == ITEM_TYPE.USE
            ? GearOrder.ByKind(Inventory.GetHaveItemDic().Values.Where(static item => item.itemInfo.IsInventorySpendType()))
            : (CurrentTabType == ITEM_TYPE.SKILL_CARD ? Inventory.GetSortedHaveSkillCardList()
                : Inventory.GetSortedHaveGearList(CurrentTabType))
                .FindAll(item => item.IsFree && Filter?.Invoke(item) != false);
        m_Tiles.Show(ListedItems, resetPosition);
        SetInventoryText();
        // Cards need a listed one, so a filter can disable selling; gear counts the whole bag, so
        // an empty kind still allows it.
        m_BtnSell.Interactable = CurrentTabType == ITEM_TYPE.SKILL_CARD ? ListedItems.Count > 0
            : IsGear(CurrentTabType) && Inventory.GetGearItemCount() > 0;
        m_BtnSort.Active = CurrentTabType != ITEM_TYPE.USE;
    }

    /// <summary>The space for gear can be extended, the space for cards is fixed, and stackable items need none.</summary>
    void SetInventoryText()
    {
        (int itemCount, int capacity) = CurrentTabType == ITEM_TYPE.SKILL_CARD
            ? (Inventory.GetSkillCardItemCount(), SIZE_DEFINE.MAX_SKILL_CARD_VIEW_COUNT)
            : (Inventory.GetGearItemCount(), Items.GearSlotCount);
        m_Room.Active = CurrentTabType != ITEM_TYPE.USE;
        m_TextInventoryCnt.text = $"{itemCount} / {capacity}";
        // A bag filled exactly to capacity already counts as full.
        m_TextInventoryCnt.Color = itemCount < capacity ? m_Enough : m_Full;
        m_BtnExtendInventory.Active = m_RoomForGear.Active = IsGear(CurrentTabType);
        m_RoomForCards.Active = CurrentTabType == ITEM_TYPE.SKILL_CARD;
    }

    public void OnClickSort()
    {
        m_SortPopup.SetData();
        m_SortPopup.Object.Active = !m_SortPopup.Object.Active;
    }

    /// <summary>Offers more space, up to the maximum.</summary>
    public void OnClickExtendInventory()
    {
        if (Items.IsGearSlotCountMax()) UIWindowManager.Instance?.ShowInstancePopup("NERR_INVENTORY_FULL");
        else UIWindowManager.Instance?.ShowGearSlotExtendPopup();
    }
}
