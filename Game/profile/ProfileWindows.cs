namespace Plumefrolic;

static class ProfileWindows
{
    public static UIPopupBase? ShowMyProfile(this UIWindowManager windows, ProfileView view) => Show(windows, "UI_PROFILE_MAIN", view);

    /// <summary>Opens the profile of another player, with the player's own records for comparison.</summary>
    public static UIPopupBase? ShowFrieldProfile(this UIWindowManager windows, ProfileView view) => Show(windows, "UI_PROFILE_MAIN", view);

    public static UIPopupBase? ShowPictureChoice(this UIWindowManager windows) =>
        windows.ShowPopup(PathData.UI_PREFAB_PATH, nameof(UI_PictureChoice), null,
            windows.GetLayerAboveOpener(UIWindowBase.EnumUIWindowType.menuPopup));

    /// <summary>Opens the short profile of another player.</summary>
    public static UIPopupBase? ShowFriendProfile(this UIWindowManager windows, ProfileView view) => Show(windows, nameof(UI_Profile), view);

    /// <summary>
    /// Outside a round, the background isn't blurred, because the player's golfer stands beside the profile. In a round, the profile lies
    /// above the score card.
    /// </summary>
    static UIPopupBase? Show(UIWindowManager windows, string template, ProfileView view)
    {
        bool isInRound = windows.InGame is not null;
        return windows.ShowPopup(PathData.UI_PREFAB_PATH, template, new Metadata { { "profile", view } },
            windows.GetLayerAboveOpener(isInRound ? UIWindowBase.EnumUIWindowType.inGamePopup : UIWindowBase.EnumUIWindowType.menuPopup),
            blur: isInRound);
    }
}
