namespace Plumefrolic;

/// <summary>The windows of a round.</summary>
public sealed partial class UIWindowManager
{
    /// <summary>Shows the current result of the round, on the card for its rule.</summary>
    public UIHoleResultBase? ShowHoleResult(eHOLE_RESULT_MODE mode) => RoomManager.Instance switch
    {
        { m_GameRuleType: eGAME_RULE.SWITCH_MATCH } => ShowHoleResultSwitchMatch(mode),
        { IsMatchRule: true } => ShowHoleResultMatch(mode),
        _ => ShowHoleCard("UI_HoleResult", mode),
    };

    /// <summary>Shows the current result of a match, hole by hole.</summary>
    public UIHoleResultBase? ShowHoleResultMatch(eHOLE_RESULT_MODE mode) => ShowHoleCard("UI_HoleResult_MATCH", mode);

    /// <summary>The same for two pairs.</summary>
    public UIHoleResultBase? ShowHoleResultSwitchMatch(eHOLE_RESULT_MODE mode) => ShowHoleCard("UI_HoleResult_SWITCHMATCH_New", mode);

    /// <summary>Shows a score card. While the next hole is loading, it must lie above the loading picture.</summary>
    UIHoleResultBase? ShowHoleCard(string template, eHOLE_RESULT_MODE mode) =>
        ShowPopup(PathData.UI_PREFAB_PATH, template, CreateMetadata(("eHOLE_RESULT_MODE", mode)),
            mode == eHOLE_RESULT_MODE.HOLE_LOADING
                ? UIWindowBase.EnumUIWindowType.overlayPopup_15 : UIWindowBase.EnumUIWindowType.inGamePopup,
            blur: mode != eHOLE_RESULT_MODE.HOLE_LOADING) as UIHoleResultBase;

    public UIHoleResultBase? HoleResult =>
        GetPopup<UIHoleResult>() ?? (UIHoleResultBase?)GetPopup<UIHoleResultMatch>() ?? GetPopup<UIHoleResultSwitchMatch>();

    public UIPauseWindow? ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE pauseWindowType, eSINGLE_GAME_MODE singleGameMode,
        Action? continueAction = null, Action? giveUpAction = null, string continueButtonTextKey = "", string giveupButtonTextKey = "",
        string Description = "", bool EnableBackgroundClose = true, bool EnableBackButtonClose = true) =>
        ShowOverlay15Popup(PathData.UI_PREFAB_PATH, "UIPopUpPauseWindow",
            CreateMetadata(("pauseWindowType", pauseWindowType), ("singleGameMode", singleGameMode),
                ("continueAction", continueAction), ("giveUpAction", giveUpAction), ("Description_Text", Description),
                ("Continue_Continue_Button_Text", continueButtonTextKey), ("Continue_GiveUp_Button_Text", giveupButtonTextKey),
                ("Enable_Background_Close", EnableBackgroundClose), ("Enable_BackButton_Close", EnableBackButtonClose))) as UIPauseWindow;
}
