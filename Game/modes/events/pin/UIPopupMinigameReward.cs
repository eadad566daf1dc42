namespace Plumefrolic;

/// <summary>The player's own place and prize in a season that is over.</summary>
public sealed class UIPopupMinigameReward : UIPopupBase
{
    public Q4Text m_textRewardDescription;
    public Image m_imgRewardIcon;
    public Q4Text m_textRewardAmount;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (metadata?.Get<MinigameReward>("rewardInfo") is not { } prize) return;
        m_textRewardDescription.text = CTextData.GetTextFormat("MINIGAME_RANKING_REWARD",
            CTextData.GetText($"MINIGAME_NAME_0{metadata.Get("minigameRuldID", 0)}"), metadata.Get("myRank", 0u));
        UIUtil.ShowItemIcon(prize.rewardType, prize.rewardID, m_imgRewardIcon);
        m_textRewardAmount.text = $"x{prize.rewardValue}";
    }
}
