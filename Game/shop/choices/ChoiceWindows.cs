namespace Plumefrolic;

static class ChoiceWindows
{
    /// <summary>Lets the player take one of the items that a letter offers. Their kind determines the window.</summary>
    public static UIPopupBase? ShowSelectBox(this UIWindowManager windows, MAIL_INFO mail) => GetSelectType(mail.attachId) switch
    {
        SELECT_TYPE.SELECT_ALL => windows.ShowSelectBoxGearPopup(mail),
        SELECT_TYPE.SELECT_ITEM => windows.ShowSelectBoxItemPopup(mail),
        var type => windows.ShowSelectBoxCharacterPopup(mail, type),
    };

    /// <summary>Shows outfits or parts, each as a large picture.</summary>
    public static UIPopupBase? ShowSelectBoxCharacterPopup(this UIWindowManager windows, MAIL_INFO mail, SELECT_TYPE type)
    {
        Metadata metadata = CreateMetadata(mail);
        metadata.Add("ui_type", type);
        return Open(windows, type, metadata);
    }

    /// <summary>Shows gear with all of its details.</summary>
    public static UIPopupBase? ShowSelectBoxGearPopup(this UIWindowManager windows, MAIL_INFO mail) =>
        Open(windows, SELECT_TYPE.SELECT_ALL, CreateMetadata(mail));

    /// <summary>Shows consumable items.</summary>
    public static UIPopupBase? ShowSelectBoxItemPopup(this UIWindowManager windows, MAIL_INFO mail) =>
        Open(windows, SELECT_TYPE.SELECT_ITEM, CreateMetadata(mail));

    static Metadata CreateMetadata(MAIL_INFO mail) => new()
    {
        { "mail_info", mail }, { "selectPackageId", mail.attachId },
        { "take", (Action<SelectPackageData>)(choice =>
        {
            if (!Inventory.IsFullWarningByItemIDX(choice.m_rewardId, choice.m_itemType))
                Mails.Receive([(mail.mailUniqueId, (byte)choice.m_selectId)]);
        }) },
    };

    /// <summary>Shows the items before the player can choose one.</summary>
    public static UIPopupBase? ShowChoices(this UIWindowManager windows, int packageId) =>
        Open(windows, GetSelectType(packageId), new Metadata { { "selectPackageId", packageId } });

    static UIPopupBase? Open(UIWindowManager windows, SELECT_TYPE type, Metadata choices) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, type switch
        {
            SELECT_TYPE.SELECT_ALL => "UIPopup_SelectGearbox",
            SELECT_TYPE.SELECT_ITEM => "UIPopup_SelectNormalBox",
            _ => "UIPopup_Selectbox",
        }, choices);

    static SELECT_TYPE GetSelectType(int packageId) =>
        CPackageShop.Instance.GetSelectPackageItemsById(packageId)?[0].m_uiType ?? SELECT_TYPE.SELECT_ALL;

    /// <summary>Shows the chosen item after it has arrived.</summary>
    public static UIPopupBase? ShowChosen(this UIWindowManager windows, ITEM_INFO chosenItem)
    {
        ItemData item = Items.GetItem(chosenItem.itemId);
        if (item.IsGear() && item.sortType == ITEM_SORT_TYPE.SPECIAL)
            return windows.ShowPopupGoldenBirdieResult(ItemManager.CreateGear(chosenItem),
                static kind => Windows.ChangeMenu(eMENU_MODE.GEAR, isShortCut: true, shortcutTab: $"{kind}"));
        if (!item.IsCharacterCostume()) return windows.ShowPopupWorkShopResult(chosenItem);
        var result = windows.ShowCostumeMakeResult() as UI_CostumeMakeResult;
        result?.Show(chosenItem);
        return result;
    }
}
