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

    SecondTicker clock;

    public void Init()
    {
        CGachaPointReward? next = Gacha.GetGachaPointReward();
        int stamps = Gacha.Card.gachaPoint;
        bool isReached = next is not null && stamps >= next.m_gachaPoint;
        m_Take.Interactable = m_TakeNews.Active = isReached;
        m_RewardTitle.TextKey = next is null ? "STAMPS_ALL_TAKEN" : isReached ? "STAMPS_REACHED" : "STAMPS_NEXT";
        m_GachaRewardGauge.SetQuietly(next is null ? 1f : Math.Min(1f, stamps / (float)next.m_gachaPoint));
        m_RewardText.text = next is null ? ""
            : CTextData.GetTextFormat("STAMPS_FOR", Math.Min(stamps, next.m_gachaPoint), next.m_gachaPoint,
            CUtil.GetItemName(next.rewardType, next.rewardId, next.rewardCount));
        m_RewardFrame.Show(next is null ? 1 : (int)(Items.Find(next.rewardId)?.rank ?? eITEM_RANK.NORMAL));
        if (next is not null) UIUtil.ShowItemIcon(next.rewardType, next.rewardId, m_GachaRewardItemImage);
    }

    protected override void OnFrame()
    {
        if (clock.Ticks()) m_StampsLeft.text = Gacha.GetResetText();
    }

    public void OnClickPointRewardReceive()
    {
        if (Gacha.GetGachaPointReward() is not { } reward || Gacha.Card.gachaPoint < reward.m_gachaPoint) return;
        Network.GAME_REQ_GACHA_POINT_REWARD(reward.m_id).AwaitWithButtonDisabled(m_Take, Init);
    }

    public void OnClickPointRewardInfo() => UIWindowManager.Instance?.ShowPopupGachaPointReward();
}
