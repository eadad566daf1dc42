namespace Plumefrolic;

/// <summary>A prize in a capsule with the colour of its rank. The capsule opens, and all but plain prizes keep shining.</summary>
public sealed class UI_GachaItemEffect : Component
{
    public UI_RewardItem m_Reward;
    public Leaf rankCapsuleImg;
    public Leaf rankCapsuleImg_bottom;
    public Image rankCardEffect;
    public ClipPlayer postShowEffectAni;

    bool bPlay;

    public void SetUI(ITEM_INFO item)
    {
        m_Reward.SetReward(item);
        rankCapsuleImg.Face = rankCapsuleImg_bottom.Face = rankCardEffect.Color = m_Reward.Object.Get<UIRankFrame>()!.Color;
    }

    public void StartAni()
    {
        bPlay = true;
        postShowEffectAni.Play("UI_GACHA_RESULT_SLOT");
    }

    protected override void OnFrame()
    {
        if (!bPlay || postShowEffectAni.Playing) return;
        bPlay = false;
        ShowRankEffect();
    }

    void ShowRankEffect()
    {
        rankCardEffect.Object.Active = m_Reward.ServerInfo!.itemRank > (byte)eITEM_RANK.NORMAL;
        postShowEffectAni.Play("UI_GACHA_RESULT_SLOT_WAIT");
    }
}
