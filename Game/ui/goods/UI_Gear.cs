namespace Plumefrolic;

/// <summary>The player's bag: gear and clothes that golfers put on, and gear that is taken apart.</summary>
public sealed class UI_Gear : UIMenuBase
{
    public UIGoodsShelf m_Shelf;
    public Q4Button m_Equip;
    public Q4Text m_EquipText;
    public Q4Button m_TakeApart;
    public Q4Button m_Lock;
    public SceneObject m_Locked;
    public SceneObject m_Sort;

    static InventoryManager Bag => InventoryManager.Instance;

    ShelfItem? Chosen => m_Shelf.Chosen;

    bool IsWornHere => Chosen?.Wearer == m_Shelf.Golfer;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Lock.Object.GetOrAdd<UIMiniTooltipLauncher>().tooltipUpdateText = static () => CTextData.GetText("GOODS_LOCK");
        m_Shelf.Open(Owned, ShowButtons, metadata.Get("ITEM_TYPE", ITEM_TYPE.WOOD));
    }

    /// <summary>What the golfer has on comes first.</summary>
    static IEnumerable<ShelfItem> Owned(eCHAR_TYPE golfer, ITEM_TYPE kind) => ListOf(golfer, kind)
        .OrderBy(owned => owned.equip_char_slot != (byte)golfer).Select(owned => new ShelfItem(owned.itemInfo, owned.GetTotalStat(), owned));

    /// <summary>All clothes of a golfer hang side by side, and so lies all that comes in piles.</summary>
    static IEnumerable<ServerItemData> ListOf(eCHAR_TYPE golfer, ITEM_TYPE kind) => kind switch
    {
        ITEM_TYPE.CLOTHES => Bag.GetHaveItemDic().Values.Where(owned => owned.itemInfo.IsCharacterCostume() && owned.itemInfo.characterlimit == golfer)
            .OrderByDescending(static owned => owned.rank).ThenBy(static owned => owned.server_idx),
        ITEM_TYPE.USE => Bag.GetHaveItemDic().Values.Where(static owned => owned.itemInfo.IsInventorySpendType())
            .OrderByDescending(static owned => owned.rank).ThenBy(static owned => owned.table_idx),
        _ => Bag.GetSortedHaveGearList(kind),
    };

    /// <summary>Shows the things of all golfers together.</summary>
    public void OnClickAll() => UIWindowManager.Instance?.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UI_Bag), null);

    /// <summary>Each touch puts the gear in another order.</summary>
    public void OnClickSort()
    {
        (InventoryManager.SortType, InventoryManager.IsSortDescending) = (InventoryManager.SortType, InventoryManager.IsSortDescending) switch
        {
            (eGEAR_SORT.RANK, true) => (eGEAR_SORT.PERFORMANCE, false),
            (_, false) => (eGEAR_SORT.PERFORMANCE, true),
            _ => (eGEAR_SORT.RANK, true),
        };
        UIWindowManager.Instance?.ShowInstancePopup(!InventoryManager.IsSortDescending ? "GOODS_SORT_WEAK"
            : InventoryManager.SortType == eGEAR_SORT.RANK ? "GOODS_SORT_RANK" : "GOODS_SORT_STRONG");
        m_Shelf.Refresh();
    }

    void ShowButtons()
    {
        m_Equip.Object.Active = Chosen?.Item.IsInventorySpendType() != true;
        m_EquipText.TextKey = IsWornHere ? "GOODS_TAKE_OFF" : "GOODS_PUT_ON";
        m_Sort.Active = m_TakeApart.Object.Active = m_Lock.Object.Active = Chosen?.Item.IsGear() == true;
        m_Locked.Active = Chosen is { Owned.is_lock: not 0 };
        m_TakeApart.Interactable = Chosen is { Owned: { is_lock: 0, equip_char_slot: ServerItemData.NOBODY } };
    }

    public void OnClickEquip()
    {
        if (Chosen is not { Owned: { } owned } chosen) return;
        long id = Bag.GetServerUniqueId(owned.server_idx);
        if (chosen.Item.IsGear()) EquipGear(ItemManager.GetServerGearType(chosen.Item.type), id);
        else EquipClothes(chosen.Item.GetServerCostumeType(), id);
    }

    void EquipGear(eGEAR_TYPE type, long id)
    {
        if (IsWornHere) CNetwork.Instance.GAME_REQ_RELEASE_GEAR(m_Shelf.Golfer, type, id);
        else if (Bag.IsSpecialItemEquip(Chosen!.Item, m_Shelf.Golfer, Chosen.Item.type))
            UIWindowManager.Instance?.ShowInstancePopup("GOODS_ONE_SPECIAL");
        else CNetwork.Instance.GAME_REQ_EQUIP_GEAR(m_Shelf.Golfer, type, id, SetToJoin());
    }

    /// <summary>Special gear joins the set that it completes.</summary>
    int SetToJoin() => Chosen!.Item.sortType == ITEM_SORT_TYPE.SPECIAL && Bag.GetSetItems(m_Shelf.Golfer, Chosen.Item) is [var first, ..]
        ? first.SetItemData.idx : 0;

    void EquipClothes(eCOSTUME_TYPE part, long id)
    {
        var costumes = new long[(int)eCOSTUME_TYPE.MAX];
        costumes[(int)part] = id;
        if (IsWornHere) CNetwork.Instance.GAME_REQ_COSTUME_RELEASE(m_Shelf.Golfer, costumes);
        else CNetwork.Instance.GAME_REQ_COSTUME_EQUIP(m_Shelf.Golfer, costumes);
    }

    public void OnClickLock()
    {
        if (Chosen is { Owned: { } owned } chosen)
            CNetwork.Instance.GAME_REQ_ITEM_LOCK(ItemManager.GetServerGearType(chosen.Item.type), Bag.GetServerUniqueId(owned.server_idx),
                owned.is_lock == 0);
    }

    public void OnClickTakeApart()
    {
        if (Chosen is not { Owned: { } owned } chosen) return;
        var gear = new GEAR_SIMPLE_INFO { gearType = ItemManager.GetServerGearType(chosen.Item.type),
            itemUniqueId = Bag.GetServerUniqueId(owned.server_idx) };
        UIWindowManager.Instance?.ShowMessagePopupWithClose(CTextData.GetTextFormat("GOODS_TAKE_APART_ASK",
            CTextData.GetText(chosen.Item.name)), CTextData.GetText("GOODS_TAKE_APART"),
            () => CNetwork.Instance.GAME_REQ_GEAR_DESTROY([gear]));
    }
}
