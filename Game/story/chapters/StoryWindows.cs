namespace Plumefrolic;

static class StoryWindows
{
    /// <summary>The chapters that a golfer can play.</summary>
    public static UIPopupBase? ShowCharacterStage(this UIWindowManager windows, eCHAR_TYPE characterIdx) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_Story_Select", new Metadata { { "Character", characterIdx } });

    /// <summary>What an act tells, what it asks for, and the way there.</summary>
    public static UIPopupBase? ShowStageDialog(this UIWindowManager windows, uint actId) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_StoryDialog", new Metadata { { "SetActId", actId } });

    /// <summary>All tasks of an act are done; the caller says of which.</summary>
    public static UIRoundPass? ShowInstanceCompleteDialog(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_Round_Pass") as UIRoundPass;

    /// <summary>A chapter has been told for the first time, and has brought something.</summary>
    /// <param name="chapter">As players count them.</param>
    public static UI_RewardQuestSymbol? ShowChapterRewardPopup(this UIWindowManager windows, ITEM_INFO itemIfo, uint chapter = 1) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_ChapterClearReward",
            new Metadata { { "rewardItem", itemIfo }, { "chapter", chapter } }) as UI_RewardQuestSymbol;

    /// <summary>What the tasks of a chapter can bring.</summary>
    public static UIPopupBase? ShowChapterRewardInfoPopup(this UIWindowManager windows, List<RewardGroupData> list, string infoText) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_ChapterRewardInfo",
            new Metadata { { "rewardItemList", list }, { "rewardDesc", infoText } });
}
