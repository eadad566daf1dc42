namespace Plumefrolic;

/// <summary>Opens the popups of ranked matches.</summary>
public static class MatchWindows
{
    static UIPopupBase? Show(UIWindowManager windows, string name, Metadata? metadata = null) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, name, metadata);

    public static UIPopupBase? ShowMatchBoxPopup(this UIWindowManager windows) => Show(windows, "UI_GameMode_MATCH_BOXCHANGE");

    public static UIPopupBase? ShowMatchBoxDetailPopup(this UIWindowManager windows, eMATCH_BOX_CHANGE_TYPE changeType) =>
        Show(windows, "UI_GameMode_MATCH_CHANGE", new Metadata { { "changeType", changeType } });

    public static UIPopupBase? ShowMatchBoxRewardInfoPopup(this UIWindowManager windows) => Show(windows, "UI_POPUP_MATCHBOX_INFO");

    public static UIPopupBase? ShowPopupMatchModeGradeInfo(this UIWindowManager windows) => Show(windows, "UI_GameMode_MATCH_GRADE_INFO");

    public static UIPopupBase? ShowPopupMatchModeRewardInfo(this UIWindowManager windows, eMATCH_REWARD_TYPE rewardType) =>
        Show(windows, "UI_GameMode_MATCH_REWARD_INFO", new Metadata { { "REWARD_TYPE", rewardType } });

    public static UIPopupBase? ShowPopupMatchModeRewardResult(this UIWindowManager windows, MatchReward rewardInfo,
        eMATCH_REWARD_TYPE rewardType) =>
        Show(windows, "UI_GameMode_MATCH_REWARD_Result", new Metadata { { "REWARD_INFO", rewardInfo }, { "REWARD_TYPE", rewardType } });

    public static UIPopupBase? ShowPopupReview(this UIWindowManager windows) => Show(windows, nameof(UIPopupReview), []);

    public static UIPopupBase? ShowPopupMatchModeRanking(this UIWindowManager windows) => Show(windows, "UI_GameMode_MATCH_RANKING");

    /// <summary>Opens on top of the result of the match.</summary>
    public static UIPopupBase? ShowMatchGradeChange(this UIWindowManager windows) =>
        windows.ShowPopup(PathData.UI_PREFAB_PATH, "UI_GameMode_MATCH_GRADE_CHANGE", [], UIWindowBase.EnumUIWindowType.inGamePopup);

    /// <param name="callback">Called when the player has closed the window.</param>
    public static UIPopupBase? ShowPopupMatchModeSeasonInit(this UIWindowManager windows, sGAME_NOT_MATCH_NEW_SEASON season,
        Action callback) =>
        Show(windows, "UI_GameMode_MATCH_SEASON_INIT", new Metadata { { "MATCH_NEW_SEASON", season }, { "CALLBACK", callback } });
}
