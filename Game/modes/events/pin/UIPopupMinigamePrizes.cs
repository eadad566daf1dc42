namespace Plumefrolic;

/// <summary>The prizes that the best players get by mail at the end of a season.</summary>
public sealed class UIPopupMinigamePrizes : UIPopupBase
{
    public UIRect m_Places;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        IReadOnlyList<MinigameReward> prizes = NearPin.GetRankRewards();
        List<UIMinigamePlacePrize> rows = UIUtil.ResizeChildren<UIMinigamePlacePrize>(m_Places, prizes.Count);
        for (int i = 0; i < prizes.Count; i++) rows[i].SetUI(prizes[i]);
    }
}

public static class PinWindows
{
    public static UIPopupBase? ShowPopupMinigamePrizes(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopupMinigamePrizes");

    /// <param name="ruleId">The rule of the finished season.</param>
    public static UIPopupBase? ShowPopupMinigameReward(this UIWindowManager windows, int ruleId, uint rank, MinigameReward prize) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopupMinigameReward",
            new Metadata { { "minigameRuldID", ruleId }, { "myRank", rank }, { "rewardInfo", prize } });
}
