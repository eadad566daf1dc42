namespace Plumefrolic;

static class ChoiceWindows
{
    /// <summary>Lets the player take one of the things that a letter offers.</summary>
    public static UIPopupBase? ShowSelectBoxGearPopup(this UIWindowManager windows, MAIL_INFO mail) => windows.ShowMenuPopup(
        PathData.UI_PREFAB_PATH, "UIPopup_SelectGearbox", new Metadata { { "mail_info", mail }, { "selectPackageId", mail.attachId } });
}
