namespace Plumefrolic;

/// <summary>A level of a trick before it starts: its target, and the rewards for each grade.</summary>
public sealed class UI_PlayQuestMainPopup : TaskPreviewPopup
{
    public Q4Text stageName;
    public Q4Text missionCondition;
    public UI_PlayQuest_LearningRewardCell m_RewardCell;
    public Q4Text tickets;

    protected override eDeckType DeckType => eDeckType.learningmode;

    protected override InGameMissionData? MainMission => Quest.GetMainMissionData(isCleared: false);

    static PlayQuestInfoData Quest => PlayQuests.CurrentPlayQuest;

    static LearningModeTable Trick => Tricks.CurrentModeTable!;

    static LearningModeGameTable Level => Tricks.CurrentGameTable!;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        stageName.text = $"{CTextData.GetText(Trick.gameName)}  ·  {CTextData.GetTextFormat("LEARNING_MODE_004", Level.level)}";
        missionCondition.text = Level.gameRule == eGAME_RULE.NEARPIN ? CTextData.GetText("LEARNING_MODE_033")
            : CTextData.GetTextFormat("LEARNING_MODE_024", CUtil.GetScoreName(Level.holeScore));
        SetStageInfo(Quest.stageIndex);
        IReadOnlyList<LearningModeGameRuleTable> grades = Tricks.GetLearningModeGameRuleTables(Level);
        var cells = UIUtil.CreateGameObject<UI_PlayQuest_LearningRewardCell>(m_RewardCell.Object, grades.Count);
        for (int i = 0; i < cells.Count; i++) cells[i].SetUI(grades[i], Tricks.GetLearningModeClearGrade(Trick, Level.level));
        SetMemberInfo();
        SetUI();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        SetMemberInfo();
        SetUI();
    }

    /// <summary>Shows how many tries are left, also after more were bought.</summary>
    public void SetUI() => tickets.text =
        CTextData.GetTextFormat("LEARNING_MODE_013", Tricks.GetLearningModeInfo(Trick).currentEntryCnt, Trick.enterResetCount);

    public void OnGameStart()
    {
        if (PlayQuests.GetClosedTextKey(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING) is { } closedTextKey)
            Windows.ShowMessagePopup(closedTextKey, onConfirmCallback: OnClose);
        else if (Tricks.GetLearningModeInfo(Trick).currentEntryCnt == 0 && Tricks.IsBuyTicket(Trick)) Tricks.OnBuyTicket(Trick);
        else if (Tricks.GetRefusal(Trick, Level) is { } refusal) UIWindowManager.Instance?.ShowInstancePopupText(refusal);
        else if (Windows.CanPlayStage(Quest.stageIndex)) StartGame();
    }

    void StartGame() => RequestRound(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING, onRefused: () => normalStartButton.Interactable = true);
}
