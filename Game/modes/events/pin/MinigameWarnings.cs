namespace Plumefrolic;

static class MinigameWarnings
{
    public static UIPopupBase? ShowPopupMinigameSpendCurrencyWarning(this UIWindowManager windows, Price price, Action start) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UIPopupMinigameSpendCurrencyWarning),
            new Metadata { { "playCurrencyType", price.Kind }, { "currencyValue", price.Count }, { "delegateStartMinigame", start } });

    public static UIPopupBase? ShowPopupMinigameRemainTimeWarning(this UIWindowManager windows, Action start) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UIPopupMinigameRemainTimeWarning),
            new Metadata { { "delegateStartMinigame", start } });
}
