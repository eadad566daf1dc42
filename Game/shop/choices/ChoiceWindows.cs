namespace Plumefrolic;

static class ChoiceWindows
{
    /// <summary>Lets the player take one of the things that a letter offers.</summary>
    public static UIPopupBase? ShowSelectBoxGearPopup(this UIWindowManager windows, MAIL_INFO mail) =>
        windows.ShowSelectBoxGearPopup(mail.attachId, pick =>
        {
            if (!Bag.IsFullWarningByItemIDX(pick.m_rewardId, pick.m_itemType))
                Mails.Receive([(mail.mailUniqueId, (byte)pick.m_selectId)]);
        });

    /// <summary>Outfits and parts are pictures, all other choices have values to compare.</summary>
    /// <param name="take">Null while there is only something to look at.</param>
    public static UIPopupBase? ShowSelectBoxGearPopup(this UIWindowManager windows, int package, Action<SelectPackageData>? take) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH,
            CPackageShop.Instance.GetSelectPackageItemsById(package)?[0].m_uiType is SELECT_TYPE.SELECT_COSTUME or SELECT_TYPE.SELECT_PARTS
            ? "UIPopup_Selectbox" : "UIPopup_SelectGearbox", new Metadata { { "selectPackageId", package }, { "take", take } });
}
