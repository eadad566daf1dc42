namespace Plumefrolic;

static class JourneyWindows
{
    public static UIPopupBase? ShowStartQuest3dDiceResult(this UIWindowManager windows, byte diceNumber) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopupStartQuestDiecResult", new Metadata { { "diceNumber", diceNumber } });
}
