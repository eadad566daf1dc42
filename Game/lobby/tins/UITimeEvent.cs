namespace Plumefrolic;

/// <summary>The biscuit tin in the lobby: a tin to open, or the time until the next one is ready. Hidden if no event is running.</summary>
public sealed class UITimeEvent : Component, IRefreshable
{
    public SceneObject m_sFreeBoxUI;
    public Q4Text m_sFreeBoxCountText;
    public Image m_sFreeBoxImage;
    public SceneObject m_sEmptyBoxUI;
    public Q4Text m_sEmptyBoxRemainTimeText;
    public Image m_sEmptyBoxImage;
    public SceneObject m_sAppearBoxUI;
    public Image m_sAppearBoxImage;
    public ClipPlayer m_Appearing;

    SecondTicker ticker;
    RewardTimeEvent? m_sRewardData;

    /// <summary>Whether the server is opening a tin.</summary>
    bool m_bClickLock;

    static TimeEventManager TimeEvents => TimeEventManager.Instance;

    protected override void OnEnabled() => Refresh();

    public void Refresh()
    {
        m_sRewardData = TimeEvents.EventInfo is not null ? TimeEvents.OwnTin : null;
        int readyTinCount = TimeEvents.EventInfo?.rewardableCount ?? 0;
        m_sAppearBoxUI.Active = false;
        m_sFreeBoxUI.Active = m_sRewardData is not null && readyTinCount > 0;
        m_sEmptyBoxUI.Active = m_sRewardData is not null && readyTinCount <= 0;
        if (m_sRewardData is null) return;
        m_sFreeBoxCountText.text = $"x{readyTinCount}";
        foreach (Image picture in (Image[])[m_sFreeBoxImage, m_sEmptyBoxImage, m_sAppearBoxImage])
            UIUtil.ChangeSprite("Icons/", m_sRewardData.reward_image, picture);
        ShowRemainingTime(m_sRewardData);
    }

    void ShowRemainingTime(RewardTimeEvent tin) =>
        m_sEmptyBoxRemainTimeText.text = TimeManager.GetRemainTimeString(TimeEvents.GetTimeLeft(tin), eTIME_FORMAT.TIME_EVENT);

    protected override void OnFrame()
    {
        if (m_sRewardData is not { } tin || !ticker.HasTicked()) return;
        if (m_sAppearBoxUI.Active)
        {
            if (!m_Appearing.Playing) Refresh();
        }
        else if (TimeEvents.AddFinishedTin(tin)) Receive();
        else if (m_sEmptyBoxUI.Active) ShowRemainingTime(tin);
    }

    /// <summary>The first tin drops onto the empty shelf.</summary>
    void Receive()
    {
        if (!m_sEmptyBoxUI.Active)
        {
            Refresh();
            return;
        }
        m_sEmptyBoxUI.Active = false;
        m_sAppearBoxUI.Active = true;
        m_Appearing.Play("TIN_APPEAR");
    }

    public void OnClick()
    {
        if (m_bClickLock || !Inventory.CheckRoomForGear()) return;
        if (TimeEvents.EventInfo is not { rewardableCount: > 0 })
        {
            Sounds.PlayGameSE("SE_UI_side_menu03", 1f);
            Windows.ShowPopupTimeEventInfo();
        }
        else
        {
            m_bClickLock = true;
            Network.networkInfoHelper.RequestInfos(
                [eSERVER_GAME_REQ.GAME_REQ_GEAR_PIECE_INFO, eSERVER_GAME_REQ.GAME_REQ_REWARD_TIME_EVENT_REWARD],
                Unlock, new PacketErrorTrigger(Unlock));
        }
    }

    void Unlock() => m_bClickLock = false;
}
