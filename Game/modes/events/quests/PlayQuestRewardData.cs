namespace Plumefrolic;

/// <summary>One reward of a group.</summary>
public sealed class PlayQuestRewardData
{
    [ExcelKey("REWARD_GROUP_ID")] public int groupID;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardID;
    [ExcelKey("NCOUNT")] public int rewardAmount;

    public void ShowOn(UI_RewardItem icon) => icon.SetReward(rewardType, rewardID, rewardAmount, bShowItemName: false);

    /// <summary>Fills a row with rewards, as copies of its first one.</summary>
    public static List<UI_RewardItem> ShowAll(UIRect row, IReadOnlyList<PlayQuestRewardData> rewards)
    {
        List<UI_RewardItem> icons = UIUtil.ResizeChildren<UI_RewardItem>(row, rewards.Count);
        for (int i = 0; i < rewards.Count; i++) rewards[i].ShowOn(icons[i]);
        return icons;
    }
}
