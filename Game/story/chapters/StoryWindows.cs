namespace Plumefrolic;

static class StoryWindows
{
    /// <summary>Shows the chapters that a golfer can play.</summary>
    public static UIPopupBase? ShowCharacterStage(this UIWindowManager windows, eCHAR_TYPE characterIdx) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_Story_Select", new Metadata { { "Character", characterIdx } });

    /// <summary>Shows an act with its tasks, and a button that leads to it.</summary>
    public static UIPopupBase? ShowStageDialog(this UIWindowManager windows, uint actId) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_StoryDialog", new Metadata { { "SetActId", actId } });

    /// <summary>Tells the player that all tasks of an act are done. The caller sets the act.</summary>
    public static UIRoundPass? ShowInstanceCompleteDialog(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_Round_Pass") as UIRoundPass;

    /// <summary>Shows the rewards for the first round of a chapter.</summary>
    /// <param name="chapter">The number that players see.</param>
    public static UI_RewardQuestSymbol? ShowChapterRewardPopup(this UIWindowManager windows, ITEM_INFO itemIfo, uint chapter = 1) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_ChapterClearReward",
            new Metadata { { "rewardItem", itemIfo }, { "chapter", chapter } }) as UI_RewardQuestSymbol;

    /// <summary>Shows the possible rewards for the tasks of a chapter.</summary>
    public static UIPopupBase? ShowChapterRewardInfoPopup(this UIWindowManager windows, List<RewardGroupData> list, string infoText) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_ChapterRewardInfo",
            new Metadata { { "rewardItemList", list }, { "rewardDesc", infoText } });
}
