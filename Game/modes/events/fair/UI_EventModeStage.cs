namespace Plumefrolic;

/// <summary>The games of a fair, one behind the other. The next one is in the middle.</summary>
public sealed class UI_EventModeStage : UIMenuBase
{
    public Q4Text m_Title;
    public InfinityScrollView m_ScrollView;
    public Q4Text m_remainTime;
    public Q4Text m_cash;
    public Image m_imgSaleMoneyType;
    public Q4Button m_RewardBtn;
    public SceneObject m_RewardDone;

    SecondHand clock;
    bool wasOpened;

    static EventModeManager Fairs => EventModeManager.Instance;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Title.TextKey = Fairs.GetCurrentSkinID()?.title_key ?? "";
        Show(resetPosition: true);
    }

    void Show(bool resetPosition)
    {
        wasOpened = Fairs.IsOpened();
        int next = Fairs.GetLastClearStageIndex() + 1;
        IReadOnlyList<EventModeStageTable> stages = Fairs.GetCurStageTableList();
        m_ScrollView.Show(stages, stage => stage.stage == Math.Min(next, stages.Count), resetPosition);
        m_RewardBtn.Interactable = Fairs.IsRewardReady;
        m_RewardDone.Active = Fairs.RewardCompleted;
        if (Fairs.GetTokens() is [var token, ..])
        {
            UIUtil.ShowItemIcon(eITEM_TYPE.TICKET, token, m_imgSaleMoneyType);
            m_cash.text = CUtil.GetMoneyCommaString(EventModeManager.GetEventModeCash(token));
        }
        ShowTime();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Show(resetPosition: false);
    }

    void ShowTime() => m_remainTime.text = Fairs.CurrentTable is { IsAllYear: true } ? "" : Fairs.GetCurStateRemainTimeString();

    protected override void OnFrame()
    {
        if (!clock.Ticks()) return;
        if (wasOpened == Fairs.IsOpened()) ShowTime();
        else Show(resetPosition: false); // its games close, or open, while the player looks
    }

    public void OnClickShopButton() => UIWindowManager.Instance?.ShowEventModeShop();

    /// <summary>The prize for all games.</summary>
    public void OnClickRewardButton()
    {
        UIUtil.AskOnce(m_RewardBtn, eSERVER_GAME_REQ.GAME_REQ_EVENT_MODE_COMPLETE_REWARD, refused: () => Show(resetPosition: false));
        CNetwork.Instance.GAME_REQ_EVENT_MODE_COMPLETE_REWARD(Fairs.GetCurrentEventIdForReward());
    }
}
