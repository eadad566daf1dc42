namespace Plumefrolic;

/// <summary>Shows what a caddie has just learned.</summary>
public sealed class UI_RewardCaddieSkillPopup : UICaddiePopup
{
    /// <summary>Seconds before it can be closed, so that a touch meant for the previous button doesn't close it.</summary>
    const float InputBlockDuration = 1f;

    public UIRect m_Tricks;

    AbilityData[] m_sAbilityList = [];
    float m_fUpdateTime;

    public override void OnEnter(Metadata? metadata)
    {
        m_sAbilityList = [.. (metadata?.Get<long[]>("REWARD_ABILITIES") ?? []).Select(Items.GetAbilityData)
            .OfType<AbilityData>()];
        base.OnEnter(metadata);
        SoundManager.Instance?.PlayGameSE("SE_shop_chacha01", 1f);
    }

    protected override void SetUI()
    {
        List<UI_RewardAbility> tricks = UIUtil.ResizeChildren<UI_RewardAbility>(m_Tricks, m_sAbilityList.Length);
        for (int i = 0; i < m_sAbilityList.Length; i++) tricks[i].SetRewardAbility(m_sAbilityList[i]);
    }

    protected override void OnFrame() => m_fUpdateTime += Clock.Delta;

    public override void OnClose(bool isForceClose, bool isAnimationSkip)
    {
        if (isForceClose || m_fUpdateTime >= InputBlockDuration) base.OnClose(isForceClose, isAnimationSkip);
    }
}
