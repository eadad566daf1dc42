namespace Plumefrolic;

/// <summary>Ends a lesson: how near the balls came, or which holes were good enough. Then it shows what that has brought.</summary>
public sealed class UIRoundResultLearning : UIRoundResultBase
{
    public SceneObject m_Result;
    public UIRoundResultLearning_NearPin m_NearPinResult;
    public UIRoundResultLearning_CutOut m_CutOutResult;
    public UIResultRewardPanelInfo m_LearningRewards;
    public SceneObject m_EmptyText;

    /// <summary>What nobody knew of; the last of it gets a moment of its own.</summary>
    ITEM_INFO? m_Hidden;
    bool shown;

    public override void Init() { }

    /// <summary>The purse has all of it already.</summary>
    /// <param name="subItem">What is paid for things that the lesson doesn't ask for.</param>
    public void SetRewardItems(IReadOnlyList<List<ITEM_INFO>> mainItem, IReadOnlyList<List<ITEM_INFO>> subItem)
    {
        m_Hidden = subItem.SelectMany(static items => items).LastOrDefault();
        ITEM_INFO[] main = [.. mainItem.SelectMany(static items => items)], sub = [.. subItem.SelectMany(static items => items)];
        Receive(new RoundRewards(main)
        {
            IsPaid = true, Reason = CTextData.GetText("PLAY_QUEST_EACH"),
            EventMultiply = Tricks.GetLearningModeRewardEventMultiply
        });
        Receive(new RoundRewards(sub) { IsPaid = true, Reason = CTextData.GetText("PLAY_QUEST_FIRST") }); // no day brings more of these
    }

    public override void ReceiveRewardItemData(IReadOnlyList<ITEM_INFO> itemInfoList, IReadOnlyList<List<ITEM_INFO>> fieldBoxRewards)
    {
        ITEM_INFO[] found = [.. fieldBoxRewards.SelectMany(static box => box)];
        Receive(new RoundRewards([.. itemInfoList, .. found]) { FromBoxes = found.Length, Reason = CTextData.GetText("CARD_POINTS") });
    }

    /// <summary>The good shots of a lesson that reached no grade bring something, too.</summary>
    void Receive(RoundRewards rewards)
    {
        m_LearningRewards.ReceiveReward(rewards);
        m_EmptyText.Active = m_LearningRewards.IsEmpty;
    }

    public override void StartUI()
    {
        m_Result.Active = false;
        base.StartUI();
    }

    /// <summary>A lesson that was played to its end shows its emblem once more.</summary>
    protected override void ShowResult()
    {
        if (Room.IsCutOutGame && Hud?.UiGameModeDirection is UILearningModeDirection banner && Tricks.CurrentModeTable is { } lesson)
            banner.Finish(lesson, OnActiveUI);
        else OnActiveUI();
    }

    /// <summary>The lesson's rule and the server may both say that it is over; the first one counts.</summary>
    public void OnActiveUI()
    {
        if (shown) return;
        shown = true;
        IsActive = m_Result.Active = true;
        m_NearPinResult.Object.Active = Room.IsNearPinGame;
        m_CutOutResult.Object.Active = Room.IsCutOutGame;
        m_LearningRewards.SetUI();
        if (Room.IsNearPinGame) m_NearPinResult.SetUI(Tricks.CurrentGrades, Finish);
        else if (Room.CurGameRule is GameRuleHoleCut rule)
            m_CutOutResult.SetUI(Room.m_tMyPlayer.GetPlayDeckInfo(), rule.GetSuccessHoleCount(), Room.GetPlayHoleCount(withHoleOut: true),
                Finish);
        else Finish();
    }

    void Finish()
    {
        uiRoundResultComplete.SetUI(true);
        if (m_Hidden is { } hidden) UIWindowManager.Instance?.ShowLearningHiddenPopup(hidden);
    }

    public override void PayRest() => m_LearningRewards.PayRest();

    public override void SetTouchBackButtonProcess()
    {
        if (uiRoundResultComplete.Object.Active) uiRoundResultComplete.NextButton();
    }
}
