namespace Plumefrolic;

/// <summary>A level of a trick: the player's best grade and the start button, or what opens the level.</summary>
public sealed class UILearningModeGameCellView : Component
{
    public Q4Text m_Grade;
    public SceneObject m_StarRow;
    public SceneObject[] m_Stars;
    public Q4Text m_Closed;
    public SceneObject m_LockObj;
    public SceneObject m_StartButton;
    public Q4Text m_AgainButton;

    LearningModeTable trick = null!;
    LearningModeGameTable level = null!;

    public void SetData(LearningModeTable newTrick, LearningModeGameTable newLevel)
    {
        (trick, level) = (newTrick, newLevel);
        int grade = Tricks.GetLearningModeClearGrade(trick, level.level);
        bool isOpen = Tricks.IsOpen(trick) && Tricks.IsLevelOpen(trick, level);
        Object.Name = $"Level{level.level}";
        m_Grade.text = CTextData.GetTextFormat("LEARNING_MODE_004", level.level);
        m_StarRow.Active = isOpen;
        UIUtil.ShowFirst(m_Stars, grade);
        m_LockObj.Active = m_Closed.Object.Active = !isOpen;
        RefreshTimer();
        // the button isn't highlighted if there are no tries left
        m_StartButton.Active = isOpen && grade == 0 && Tricks.GetLearningModeInfo(trick).currentEntryCnt > 0;
        m_AgainButton.Object.Active = isOpen && !m_StartButton.Active;
        m_AgainButton.TextKey = grade > 0 ? "LEARNING_MODE_003" : "LEARNING_MODE_005";
    }

    /// <summary>The condition may change with the next day.</summary>
    public void RefreshTimer()
    {
        if (m_Closed.Object.Active) m_Closed.text = Tricks.GetRefusal(trick, level) ?? "";
    }

    public void OnGameStart() => UIWindowManager.Instance?.ShowPopupPlayQuestMainPopup(trick, level);
}
