namespace Plumefrolic;

/// <summary>A round before it starts: where it is played, what it asks for, who goes, and what each grade brings.</summary>
public sealed class UI_PlayQuestMainPopup : UIPopupBase
{
    const float PowerPerMetre = 10f;

    public Image courseImage;
    public Q4Text courseName;
    public UIRect miniMapRoot;
    public Q4Text stageName;
    public Q4Text missionCondition;
    public Q4Text distance;
    public Q4Text wind;
    public Image memberIcon;
    public Q4Text memberDistance;
    public UI_PlayQuest_LearningRewardCell m_RewardCell;
    public Q4Text tickets;
    public Q4Button normalStartButton;

    static PlayQuestInfoData Quest => Tasks.CurrentPlayQuest;

    static LearningModeTable Trick => Tricks.CurrentModeTable!;

    static LearningModeGameTable Level => Tricks.CurrentGameTable!;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        stageName.text = $"{CTextData.GetText(Trick.gameName)}  ·  {CTextData.GetTextFormat("LEARNING_MODE_004", Level.level)}";
        missionCondition.text = Level.gameRule == eGAME_RULE.NEARPIN ? CTextData.GetText("LEARNING_MODE_033")
            : CTextData.GetTextFormat("LEARNING_MODE_024", CUtil.GetScoreName(Level.holeScore));
        if (CStageData.Instance.GetStage(Quest.stageIndex) is { } stage) SetStageInfo(stage);
        IReadOnlyList<LearningModeGameRuleTable> grades = Tricks.GetLearningModeGameRuleTables(Level);
        var cells = UIUtil.CreateGameObject<UI_PlayQuest_LearningRewardCell>(m_RewardCell.Object, grades.Count);
        for (int i = 0; i < cells.Count; i++) cells[i].SetUI(grades[i], Tricks.GetLearningModeClearGrade(Trick, Level.level));
        SetMemberInfo();
        SetUI();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        SetUI();
    }

    /// <summary>Tries were bought.</summary>
    public void SetUI() => tickets.text =
        CTextData.GetTextFormat("LEARNING_MODE_013", Tricks.GetLearningModeInfo(Trick).currentEntryCnt, Trick.enterResetCount);

    void SetStageInfo(CStage stage)
    {
        courseName.TextKey = stage.mName;
        UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, stage.mCourseImage, courseImage);
        if (stage.GetHoleByIndex(1) is not { } hole) return;
        distance.text = Units.GetDistanceString(hole.mDistance);
        if (stage.GetDifficulty(1) is { } difficulty)
            wind.text = difficulty.WindText;
        UIMinimapController.ShowHole(miniMapRoot, hole);
    }

    void SetMemberInfo()
    {
        eCHAR_TYPE golfer = Golfers.GetCharacterDeck(eDeckType.learningmode)[0];
        UIUtil.ShowGolferIcon(golfer, memberIcon);
        int power = Golfers.GetCharacterStat(golfer)[(int)eABILITY_TYPE.POWER];
        memberDistance.text = Units.GetDistanceString(power / PowerPerMetre);
    }

    public void OnClickCharacterSet()
    {
        if (UIWindowManager.Instance?.ShowCharacterSelectPopup(eDeckType.learningmode) is { } choice) choice.CloseCallback += SetMemberInfo;
    }

    public void OnGameStart()
    {
        if (Tricks.GetLearningModeInfo(Trick).currentEntryCnt == 0 && Tricks.IsBuyTicket(Trick)) Tricks.OnBuyTicket(Trick);
        else if (Tricks.GetRefusal(Trick, Level) is { } refusal) UIWindowManager.Instance?.ShowInstancePopupText(refusal);
        else if (Windows.MayPlay(Quest.stageIndex)) StartGame();
    }

    void StartGame() => Tasks.StartIngame(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING)
        .AskOnce(normalStartButton, refused: () => normalStartButton.Interactable = true);

    /// <summary>Whoever goes back plays no task.</summary>
    public void OnClickClose()
    {
        Tasks.ResetCurrentPlayQuest();
        OnClose();
    }

    public override bool TouchBackButtonClose()
    {
        Tasks.ResetCurrentPlayQuest();
        return true;
    }
}
