namespace Plumefrolic;

/// <summary>What so many stamps bring. They are taken one after the other.</summary>
public sealed class UI_GachaPointRewardItem : InfinityCell<CGachaPointReward>
{
    public SceneObject m_CompleteReward;
    public UI_RewardItem m_GachaReward;
    public Q4Text m_GachaRewardGaugeText;
    public Q4Button m_GachaRewardReceive;
    public SceneObject m_GachaRewardComplete;

    CGachaPointReward step;

    protected override void Show(CGachaPointReward entry)
    {
        step = entry;
        GACHA_POINT_CLIENT_INFO card = CGacha.Instance.Card;
        bool isTaken = card.rewardedReward >= entry.m_id;
        m_CompleteReward.Active = entry.isCompleteReward;
        m_GachaReward.SetReward(entry.rewardType, entry.rewardId, entry.rewardCount);
        m_GachaRewardGaugeText.text = $"{entry.m_gachaPoint}";
        m_GachaRewardComplete.Active = isTaken;
        m_GachaRewardReceive.Object.Active = !isTaken && card.gachaPoint >= entry.m_gachaPoint;
        m_GachaRewardReceive.Interactable = entry == CGacha.Instance.GetGachaPointReward();
    }

    public void OnClickReceive() => Network.GAME_REQ_GACHA_POINT_REWARD(step.m_id).AskOnce(m_GachaRewardReceive, () => Show(step));
}
