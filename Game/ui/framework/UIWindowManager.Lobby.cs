namespace Plumefrolic;

/// <summary>The windows of the lobby.</summary>
public sealed partial class UIWindowManager
{
    public UIPopupOption? ShowPopupOption(UIWindowBase.EnumUIWindowType windowType = UIWindowBase.EnumUIWindowType.menuPopup) =>
        ShowPopup(PathData.UI_PREFAB_PATH, "UIPopupOption", null, windowType) as UIPopupOption;

    /// <summary>What the list of all menus opens that isn't one.</summary>
    public void ShowGlobalMenuPopup(ePOPUP_TYPE popup)
    {
        if (popup == ePOPUP_TYPE.GAME_OPTION) ShowPopupOption();
    }

    public UIPopupBase? ShowPopupLobbyModeSelect(eLOBBY_GAMEMODE modeType) =>
        ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_LOBBY_MODESELECT", new Metadata { { "modeType", modeType } });

    public UIPopupBase? ShowMyProfile(Profile profile) =>
        ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PROFILE_MAIN", new Metadata { { "profile", profile } });

    public UIPopupBase? ShowPopupHotTimeInfoPopup() => ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_HotTimeInfoPopup");

    /// <summary>Lets the player choose who plays in a mode.</summary>
    public UIPopupBase? ShowCharacterSelectPopup(eDeckType deckType) =>
        ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PopupCharacterSelect____WORK", new Metadata { { nameof(eDeckType), deckType } });

    public UIPopupBase? ShowCharacterSkillPopup(eCHAR_TYPE golfer) =>
        ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_CHARACTER_SKILL", new Metadata { { "characterIndex", golfer } });

    public UIPopupBase? ShowCreditPopup() => ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopupCredit");

    public UIPopupBase? ShowAccountReset() => ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopupOption_Account");

    public UIPopupBase? ShowQuitPopup() => ShowOverlay15Popup(PathData.UI_PREFAB_PATH, "UIPopupQuit");
}
