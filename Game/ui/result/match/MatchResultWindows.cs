namespace Plumefrolic;

public static class MatchResultWindows
{
    public static UIPopupBase? ShowRoundResultMatchLoseReward(this UIWindowManager windows) =>
        windows.ShowPopup(PathData.UI_PREFAB_PATH, "UI_MatchLoseReward", null, UIWindowBase.EnumUIWindowType.inGamePopup);
}
