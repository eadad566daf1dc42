namespace Plumefrolic;

static class ProfileWindows
{
    /// <summary>Opens the player's own profile.</summary>
    public static UIPopupBase? ShowMyProfile(this UIWindowManager windows, ProfileView view) => Show(windows, "UI_PROFILE_MAIN", view);

    /// <summary>Opens somebody else's, beside whose records the player's own stand.</summary>
    public static UIPopupBase? ShowFrieldProfile(this UIWindowManager windows, ProfileView view) => Show(windows, "UI_PROFILE_MAIN", view);

    public static UIPopupBase? ShowPictureChoice(this UIWindowManager windows) =>
        windows.ShowPopup(PathData.UI_PREFAB_PATH, nameof(UI_PictureChoice), null,
        windows.GetAnswerLayer(UIWindowBase.EnumUIWindowType.menuPopup));

    /// <summary>Opens the small profile of somebody who is seen in passing.</summary>
    public static UIPopupBase? ShowFriendProfile(this UIWindowManager windows, ProfileView view) => Show(windows, nameof(UI_Profile), view);

    /// <summary>
    /// The player's golfer itself stands beside it, so that nothing may be blurred. In a round it lies above the score card.
    /// </summary>
    static UIPopupBase? Show(UIWindowManager windows, string template, ProfileView view)
    {
        bool inRound = windows.InGame is not null;
        return windows.ShowPopup(PathData.UI_PREFAB_PATH, template, new Metadata { { "profile", view } },
            windows.GetAnswerLayer(inRound ? UIWindowBase.EnumUIWindowType.inGamePopup : UIWindowBase.EnumUIWindowType.menuPopup),
            blur: inRound);
    }
}
