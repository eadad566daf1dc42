namespace Plumefrolic;

static class ProfileWindows
{
    /// <summary>The player's golfer itself stands beside it, so that nothing may be blurred.</summary>
    public static UIPopupBase? ShowProfile(this UIWindowManager windows, ProfileView view) =>
        windows.ShowPopup(PathData.UI_PREFAB_PATH, "UI_PROFILE_MAIN", new Metadata { { "profile", view } }, UIWindowBase.EnumUIWindowType.menuPopup, blur: false);
}
