namespace Plumefrolic;

/// <summary>A trick in the list, with the time that it is open or the time until then.</summary>
public sealed class UILearningModeCellView : Component
{
    public Q4Text m_TitleName;
    public Q4Text m_Timer;
    public Image m_ModeIcon;
    public SceneObject m_LockObj;
    public SceneObject m_SelectImg;

    LearningModeTable trick = null!;
    LearningSchedule schedule;
    bool wasOpen;

    /// <summary>Whether the trick has opened or closed since it was shown, or a new period has begun.</summary>
    public bool HasChanged => Tricks.IsOpen(trick) != wasOpen || Tricks.GetSchedule(trick) != schedule;

    public void SetData(LearningModeTable newTrick, Action<LearningModeTable> onChosen)
    {
        (trick, schedule, wasOpen) = (newTrick, Tricks.GetSchedule(newTrick), Tricks.IsOpen(newTrick));
        m_TitleName.TextKey = trick.gameName;
        UIUtil.ChangeSprite("Icons/", trick.ListIconImg, m_ModeIcon);
        m_ModeIcon.Object.Active = wasOpen;
        m_LockObj.Active = !wasOpen;
        Object.Name = $"Trick{trick.gameGroup}";
        Object.Get<Q4Button>()!.Clicked.Add(() => onChosen(trick));
        RefreshTimer();
    }

    public void MarkIfSelected(LearningModeTable selectedTrick) => m_SelectImg.Active = selectedTrick == trick;

    public void RefreshTimer() => m_Timer.text = Tricks.GetTimeText(trick);
}
