namespace Plumefrolic;

/// <summary>All gear sets, or those in the shop's boxes: their pieces, bonuses and sources.</summary>
public sealed class UI_GachaGearSetPopup : UIPopupBase
{
    public Q4Text m_title;
    public InfinityScrollView m_scroll;
    public UI_GachaGearSetTip gachaGearSetTip;

    /// <summary>The index of the first entry without a set; -1 if there is none.</summary>
    int firstETC;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        bool isShopMode = metadata.Get("isShopMode", false);
        m_title.TextKey = isShopMode ? "GEAR_GET_LIST_2" : "GEAR_BOOK";
        ILookup<int, ItemData> gearBySet = Items.GetBookGear(isShopMode).ToLookup(static gear => gear.gearInfo.setGroupID);
        List<GearBookPage> pages =
        [
            .. gearBySet.Where(static gearOfSet => gearOfSet.Key > 0)
                .Select(static gearOfSet => new GearBookPage(Items.GetGearSetItemData(gearOfSet.Key), [.. gearOfSet]))
                .OrderBy(static page => page.Set?.sortOrder ?? int.MaxValue),
            .. gearBySet[0].GroupBy(static gear => gear.type).OrderBy(static gearOfType => gearOfType.Key)
                .Select(static gearOfType => new GearBookPage(null, [.. gearOfType.OrderByDescending(static gear => gear.rank)])),
        ];
        firstETC = pages.FindIndex(static page => page.Set is null);
        foreach (GearBookPage page in pages) m_scroll.AddChild(m_scroll.m_CellTemplates[page.Set is null ? 1 : 0], page);
        m_scroll.ReLoadData(resetPosition: true);
    }

    public void OnClickGuide()
    {
        if (gachaGearSetTip.Object.Active) gachaGearSetTip.OnClickClose();
        else gachaGearSetTip.Init(m_scroll, firstETC);
    }

    /// <summary>Special gear, which belongs to no set but counts in all of them, has no page.</summary>
    public void OnClickSpecial() => UIWindowManager.Instance?.ShowPopupGoldenBirdieCount();

    public override bool TouchBackButtonClose()
    {
        if (!gachaGearSetTip.Object.Active) return true;
        gachaGearSetTip.OnClickClose();
        return false;
    }
}

static class GearBookOpener
{
    /// <param name="isShopMode">Whether to show only gear from the shop's boxes.</param>
    public static UIPopupBase? ShowGachaGearSetInfo(this UIWindowManager windows, bool isShopMode = false) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_GHACHA_GEARBOOK", new Metadata { { "isShopMode", isShopMode } });

    /// <param name="setData">The pieces of the set.</param>
    public static UIPopupBase? ShowGachaGearSetDetail(this UIWindowManager windows, GearSetItemData setInfo,
        IReadOnlyList<ItemData> setData) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_GHACHA_GEARINFO_DETAIL",
            new Metadata { { "setInfo", setInfo }, { "setData", setData } });
}
