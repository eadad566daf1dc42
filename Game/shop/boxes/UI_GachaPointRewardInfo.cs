namespace Plumefrolic;

/// <summary>The stamps from boxes, and the next reward for them.</summary>
public sealed class UI_GachaPointRewardInfo : Component
{
    public UIRankFrame m_RewardFrame;
    public Image m_GachaRewardItemImage;
    public Q4Text m_RewardTitle;
    public Q4Text m_RewardText;
    public Slider m_GachaRewardGauge;
    public Q4Text m_StampsLeft;
    public Q4Button m_Take;
    public SceneObject m_TakeNews;

    SecondTicker ticker;

    public void Init()
    {
        CGachaPointReward? nextReward = Gacha.GetGachaPointReward();
        int stampCount = Gacha.CurrentCard.gachaPoint;
        bool isReached = nextReward is not null && stampCount >= nextReward.m_gachaPoint;
        m_Take.Interactable = m_TakeNews.Active = isReached;
        m_RewardTitle.TextKey = nextReward is null ? "STAMPS_ALL_TAKEN" : isReached ? "STAMPS_REACHED" : "STAMPS_NEXT";
        m_GachaRewardGauge.SetQuietly(nextReward is null ? 1f : Math.Min(1f, stampCount / (float)nextReward.m_gachaPoint));
        m_RewardText.text = nextReward is null ? ""
            : CTextData.GetTextFormat("STAMPS_FOR", Math.Min(stampCount, nextReward.m_gachaPoint), nextReward.m_gachaPoint,
                CUtil.GetItemName(nextReward.rewardType, nextReward.rewardId, nextReward.rewardCount));
        m_RewardFrame.Show(nextReward is null ? 1 : (int)(Items.Find(nextReward.rewardId)?.rank ?? eITEM_RANK.NORMAL));
        if (nextReward is not null) UIUtil.ShowItemIcon(nextReward.rewardType, nextReward.rewardId, m_GachaRewardItemImage);
    }

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) m_StampsLeft.text = Gacha.GetResetText();
    }

    public void OnClickPointRewardReceive()
    {
        if (Gacha.GetGachaPointReward() is not { } reward || Gacha.CurrentCard.gachaPoint < reward.m_gachaPoint) return;
        Network.GAME_REQ_GACHA_POINT_REWARD(reward.m_id).AwaitWithButtonDisabled(m_Take, Init);
    }

    public void OnClickPointRewardInfo() => UIWindowManager.Instance?.ShowPopupGachaPointReward();
}
