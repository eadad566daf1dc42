namespace Plumefrolic;

static class ProfileWindows
{
    /// <summary>The player's golfer itself stands beside it, so that nothing may be blurred. In a round it lies above the score card.</summary>
    public static UIPopupBase? ShowProfile(this UIWindowManager windows, ProfileView view)
    {
        bool inRound = windows.InGame is not null;
        if (!inRound) Chat.UIChat?.OnClose(); // it would cover it
        return windows.ShowPopup(PathData.UI_PREFAB_PATH, "UI_PROFILE_MAIN", new Metadata { { "profile", view } },
            inRound ? UIWindowBase.EnumUIWindowType.overlayPopup_15 : UIWindowBase.EnumUIWindowType.menuPopup, blur: inRound);
    }
}
