namespace Plumefrolic;

/// <summary>What the best of a season get by letter when it is over.</summary>
public sealed class UIPopupMinigameReward : UIPopupBase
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
    public static UIPopupBase? ShowPopupMinigameReward(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopupMinigameReward");
}
