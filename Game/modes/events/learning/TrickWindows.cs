namespace Plumefrolic;

/// <summary>The windows of the Trick Yard.</summary>
static class TrickWindows
{
    public static UIPopupBase? ShowPopupPlayQuestMainPopup(this UIWindowManager windows, LearningModeTable trick,
        LearningModeGameTable level)
    {
        Tricks.SelectLevel(trick, level);
        return windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_playQuest");
    }
}
