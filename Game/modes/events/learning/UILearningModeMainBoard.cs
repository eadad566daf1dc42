namespace Plumefrolic;

/// <summary>The chosen trick: what it is about, its levels, what it brings, and how often it can still be played.</summary>
public sealed class UILearningModeMainBoard : Component
{
    public Image m_TitleBoxBG;
    public Image m_EmblemImg;
    public Q4Text m_Title;
    public Q4Text m_Desc;
    public Q4Text m_Timer;
    public UILearningModeGameCellView m_LevelTemplate;
    public UIRect m_RewardItems;

    /// <summary>The factor by which an event raises the rewards.</summary>
    public SceneObject m_More;
    public Q4Text m_MoreText;
    public Q4Text m_TicketCount;
    public Q4Button m_BuyTicketBtn;

    LearningModeTable trick = null!;
    List<UILearningModeGameCellView> cells = [];

    public void Initalize(LearningModeTable newTrick)
    {
        trick = newTrick;
        (m_Title.TextKey, m_Desc.TextKey) = (trick.gameName, trick.gameDesc);
        UIUtil.ChangeSprite("Icons/", trick.emblem_Img, m_EmblemImg);
        IReadOnlyList<LearningModeGameTable> levels = Tricks.GetLearningModeGameTables(trick);
        cells = UIUtil.CreateGameObject<UILearningModeGameCellView>(m_LevelTemplate.Object, levels.Count);
        for (int i = 0; i < cells.Count; i++) cells[i].SetData(trick, levels[i]);
        if (LearningModeManager.GetStage(trick, levels[0]) is { } stage)
            UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, stage.mCourseImage, m_TitleBoxBG);
        ShowRewards(levels[0]);
        int triesLeft = Tricks.GetLearningModeInfo(trick).currentEntryCnt;
        m_TicketCount.text = CTextData.GetTextFormat("LEARNING_MODE_013", triesLeft, trick.enterResetCount);
        m_BuyTicketBtn.Interactable = Tricks.IsBuyTicket(trick);
        RefreshTimer();
    }

    /// <summary>Shows the rewards for the first star.</summary>
    void ShowRewards(LearningModeGameTable level)
    {
        LearningModeRewardTable? firstGradeReward = Tricks.GetLearningModeGameRuleTables(level) is [var grade, ..]
            ? Tricks.GetLearningModeRewardTable(grade) : null;
        (eITEM_TYPE Type, int Id, int Count)[] rewards = firstGradeReward is null ? [] : Tricks.GetRewards(trick, firstGradeReward);
        float factor = firstGradeReward?.Rewards.Max(reward => Tricks.GetLearningModeRewardEventMultiply(trick, firstGradeReward,
            reward.Type, reward.Id)) ?? 0f;
        m_More.Active = factor > 0f;
        m_MoreText.text = $"x{factor:0.#}";
        List<UI_RewardItem> items = UIUtil.ResizeChildren<UI_RewardItem>(m_RewardItems, rewards.Length);
        for (int i = 0; i < rewards.Length; i++) items[i].SetReward(rewards[i].Type, rewards[i].Id, rewards[i].Count);
    }

    public void RefreshTimer()
    {
        m_Timer.text = Tricks.GetTimeText(trick);
        foreach (UILearningModeGameCellView cell in cells) cell.RefreshTimer();
    }

    public void OnBuyTicket() => Tricks.OnBuyTicket(trick);
}
