namespace Plumefrolic;

/// <summary>
/// All items that the golfers share. Empty categories have no tab. Cards, parts, tickets and food are in the gear menu instead.
/// </summary>
public sealed class UI_Bag : UIPopupBase
{
    static readonly eBAG_TOGGLE[] Kinds =
        [eBAG_TOGGLE.EQUIP, eBAG_TOGGLE.COSTUMES, eBAG_TOGGLE.SPEND_ITEMS, eBAG_TOGGLE.COSTUME_MATERIALS, eBAG_TOGGLE.CADDIE_PIECES];

    public UITabs m_Tabs;
    public UIGoodsList m_List;
    public UIGoodsDetail m_Detail;
    public SceneObject m_Coupons;

    ILookup<eBAG_TOGGLE, ShelfItem> itemsByKind;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        itemsByKind = Inventory.GetHaveItemDic().Values.OrderByDescending(static ownedItem => ownedItem.rank)
            .ThenBy(static ownedItem => ownedItem.table_idx)
            .Select(static ownedItem => new ShelfItem(ownedItem.itemInfo, ownedItem.GetTotalStat(), ownedItem))
            .Concat(Inventory.GetHaveMaterialsDic().Select(static material => CreateMaterialItem(material.Key, material.Value))
                .OfType<ShelfItem>())
            .ToLookup(static item => GetToggleTypeByItemType(item.Item));
        for (int i = 0; i < Kinds.Length; i++) m_Tabs.m_Tabs[i].Object.Active = itemsByKind.Contains(Kinds[i]);
        m_List.OnChosen = ShowChosen;
        m_Coupons.Active = Account.ValidCoupons.Count > 0;
        int first = Math.Max(0, Array.FindIndex(Kinds, itemsByKind.Contains));
        m_Tabs.Current = first;
        OnClickTab(first);
    }

    static eBAG_TOGGLE GetToggleTypeByItemType(ItemData item) => item.type switch
    {
        _ when item.IsGear() => eBAG_TOGGLE.EQUIP,
        _ when item.IsCostume() => eBAG_TOGGLE.COSTUMES,
        _ when item.IsCaddiePiece() => eBAG_TOGGLE.CADDIE_PIECES,
        ITEM_TYPE.MATERIAL => eBAG_TOGGLE.COSTUME_MATERIALS,
        _ when item.IsSpend() => eBAG_TOGGLE.SPEND_ITEMS,
        >= ITEM_TYPE.EXP_CHARA and <= ITEM_TYPE.EXP_TEAM => eBAG_TOGGLE.SPEND_ITEMS,
        _ => eBAG_TOGGLE.MAX,
    };

    /// <summary>Creates an item for a material, which has no row in the item table.</summary>
    static ShelfItem? CreateMaterialItem(int material, int count) =>
        MaterialManager.Instance.GetMaterialInfo(material) is not { } row ? null
        : new ShelfItem(new ItemData { table_idx = material, name = row.name, path = row.iconimage, type = ITEM_TYPE.MATERIAL }, [],
            new ServerItemData { table_idx = material, rank = (byte)row.tier, Count = count });

    public void OnClickCoupons() => Windows.ShowMyCouponPopup();

    public void OnClickTab(int tab)
    {
        m_List.Show([.. itemsByKind[Kinds[tab]]], itemsByKind[Kinds[tab]].FirstOrDefault(), resetPosition: true);
        ShowChosen();
    }

    void ShowChosen()
    {
        m_Detail.Object.Active = m_List.Chosen is not null;
        if (m_List.Chosen is { } chosen) m_Detail.Show(chosen, Golfers.CurrentCharacter);
    }
}
