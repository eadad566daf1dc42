/*
 * Shows a fair's games in a scroll list, together with the time left, the tokens and the final
 * prize. OnEnter sets the pictures and calls Show, which redraws whatever can change;
 * RefreshRender, a refused prize request and a change of the open state lead back to Show. The
 * field wasOpened holds the open state of the last redraw, so on a tick OnFrame can update the
 * time alone while that state is unchanged. Subclasses can replace ShowGames and reuse AddGames.
 */
namespace Plumefrolic;

/// <summary>The games of a fair in a row, with the next one in the middle.</summary>
public class UI_EventModeStage : UIMenuBase
{
    public Image m_BgImage;
    public InfinityScrollView m_ScrollView;
    public Q4Text m_remainTime;
    public Q4Text m_cash;
    public Image m_imgSaleMoneyType;
    public Q4Text m_cash2;
    public Image m_imgSaleMoneyType2;
    public Q4Button m_RewardBtn;
    public Image m_FinalRewardImage;
    public SceneObject m_RewardDone;

    SecondTicker ticker;
    bool wasOpened;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        EventModeSkinTable? skin = Fairs.GetCurrentSkinID();
        UIUtil.ChangeSprite("Icons/", skin?.bgImg ?? "", m_BgImage);
        UIUtil.ChangeSprite("Icons/", skin?.final_rewardBtn ?? "", m_FinalRewardImage);
        Show(resetPosition: true);
    }

    void Show(bool resetPosition)
    {
        wasOpened = Fairs.IsOpened();
        ShowGames(resetPosition);
        m_RewardBtn.Interactable = Fairs.IsRewardReady;
        m_RewardDone.Active = Fairs.RewardCompleted;
        FairTexts.ShowTokens(m_imgSaleMoneyType, m_cash, m_imgSaleMoneyType2, m_cash2);
        ShowTime();
    }

    /// <summary>The next game is larger. There is a small gap before the first one and after the last one.</summary>
    protected virtual void ShowGames(bool resetPosition)
    {
        IReadOnlyList<EventModeStageTable> stages = Fairs.GetCurStageTableList();
        int next = Fairs.GetLastClearStageIndex() + 1;
        // Show runs repeatedly while the menu is open, so the old entries must go first or the
        // games would be listed twice.
        m_ScrollView.ChildClear();
        m_ScrollView.AddChild(m_ScrollView.m_CellTemplates[2]);
        AddGames(stages, next);
        m_ScrollView.AddChild(m_ScrollView.m_CellTemplates[2]);
        m_ScrollView.ReLoadData(resetPosition);
        // The first spacer takes index 0, so game n stands at index n. With 5 games and 2 cleared,
        // next is 3, which is game 3. With all 5 cleared, next is 6, and Math.Min stops at game 5
        // instead of the closing spacer.
        if (resetPosition) m_ScrollView.MoveIndex(Math.Min(next, stages.Count), lerp: false);
    }

    protected void AddGames(IReadOnlyList<EventModeStageTable> stages, int next)
    {
        // Template 1 is the larger cell. While the fair isn't open, no game gets it, not even the
        // next one.
        foreach (EventModeStageTable stage in stages)
            m_ScrollView.AddChild(m_ScrollView.m_CellTemplates[stage.stage == next && Fairs.IsOpened() ? 1 : 0], stage);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Show(resetPosition: false);
    }

    void ShowTime() => m_remainTime.text = Fairs.CurrentTable is { IsAllYear: true } ? "" : Fairs.GetCurStateRemainTimeString();

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        if (wasOpened == Fairs.IsOpened()) ShowTime();
        else Show(resetPosition: false); // its games close, or open, while the player looks
    }

    public void OnClickShopButton() => UIWindowManager.Instance?.ShowEventModeShop();

    /// <summary>The prize for all games.</summary>
    public void OnClickRewardButton() => Network.GAME_REQ_EVENT_MODE_COMPLETE_REWARD(Fairs.GetCurrentEventIdForReward())
        .AwaitWithButtonDisabled(m_RewardBtn, onRefused: () => Show(resetPosition: false));
}
