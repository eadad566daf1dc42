namespace Plumefrolic;

/// <summary>The end of a lesson: the distances of the balls or the passed holes, and then the rewards.</summary>
public sealed class UIRoundResultLearning : UIRoundResultBase
{
    public SceneObject m_Result;
    public UIRoundResultLearning_NearPin m_NearPinResult;
    public UIRoundResultLearning_CutOut m_CutOutResult;
    public UIResultRewardPanelInfo m_LearningRewards;
    public SceneObject m_EmptyText;

    /// <summary>The reward for a hidden goal. Only the last one is shown separately.</summary>
    ITEM_INFO? m_Hidden;
    bool hasShownResult;

    public override void Init() { }

    /// <summary>Shows rewards that the player has already received.</summary>
    /// <param name="subItem">The rewards for hidden goals.</param>
    public void SetRewardItems(IReadOnlyList<List<ITEM_INFO>> mainItem, IReadOnlyList<List<ITEM_INFO>> subItem)
    {
        m_Hidden = subItem.SelectMany(static items => items).LastOrDefault();
        ITEM_INFO[] main = [.. mainItem.SelectMany(static items => items)], sub = [.. subItem.SelectMany(static items => items)];
        Receive(new RoundRewards(main)
        {
            IsPaid = true, Reason = CTextData.GetText("PLAY_QUEST_EACH"),
            EventMultiply = Tricks.GetLearningModeRewardEventMultiply
        });
        Receive(new RoundRewards(sub) { IsPaid = true, Reason = CTextData.GetText("PLAY_QUEST_FIRST") }); // these are never multiplied
    }

    public override void ReceiveRewardItemData(IReadOnlyList<ITEM_INFO> itemInfoList, IReadOnlyList<List<ITEM_INFO>> fieldBoxRewards)
    {
        ITEM_INFO[] boxRewards = [.. fieldBoxRewards.SelectMany(static box => box)];
        Receive(new RoundRewards([.. itemInfoList, .. boxRewards])
        {
            BoxItemCount = boxRewards.Length, Reason = CTextData.GetText("CARD_POINTS")
        });
    }

    /// <summary>Adds rewards. Even a lesson without a grade can have some, for good shots.</summary>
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

    /// <summary>A completed lesson shows its emblem again.</summary>
    protected override void ShowResult()
    {
        if (Room.IsCutOutGame && Hud?.UiGameModeDirection is UILearningModeDirection banner && Tricks.CurrentModeTable is { } lesson)
            banner.Finish(lesson, OnActiveUI);
        else OnActiveUI();
    }

    /// <summary>Both the lesson's rule and the server may report the end; only the first report counts.</summary>
    public void OnActiveUI()
    {
        if (hasShownResult) return;
        hasShownResult = true;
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

    public override void PayRemainingMoney() => m_LearningRewards.PayRemainingMoney();

    public override void SetTouchBackButtonProcess()
    {
        if (uiRoundResultComplete.Object.Active) uiRoundResultComplete.NextButton();
    }
}
