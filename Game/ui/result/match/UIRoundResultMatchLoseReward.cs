namespace Plumefrolic;

/// <summary>The consolation reward after some lost matches. A touch meant for something else doesn't close it.</summary>
public sealed class UIRoundResultMatchLoseReward : UIPopupBase
{
    const double POPUP_CLOSE_TIME = 2d;

    public Q4Text m_DescText;
    public UIRoundResultMatchLoseRewardSlot m_RewardSlot;

    double m_fPopupCloseCheckTime;

    protected override void OnCreated()
    {
        base.OnCreated();
        EnableBackgroundClose = EnableBackButtonTouchClose = false;
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_fPopupCloseCheckTime = Clock.RealTime;
        m_DescText.TextKey = Matches.GetMatchLoseReward(Matches.mMatchInfo?.loseRewardIdx ?? 0)?.desc ?? "";
        IReadOnlyList<ITEM_INFO> rewards = Matches.matchLoseRewardList;
        var slots = UIUtil.CreateGameObject<UIRoundResultMatchLoseRewardSlot>(m_RewardSlot.Object, rewards.Count);
        for (int i = 0; i < slots.Count; i++) slots[i].Init(rewards[i]);
    }

    public void OnClickClose()
    {
        if (Clock.RealTime - m_fPopupCloseCheckTime > POPUP_CLOSE_TIME) OnClose();
    }

    public override void OnExit()
    {
        Matches.ClearMatchLoseRewardList();
        base.OnExit();
    }
}
