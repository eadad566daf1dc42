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
    LearningSchedule time;
    bool wasOpen;

    /// <summary>Whether the trick has opened or closed since it was shown, or a new period has begun.</summary>
    public bool HasChanged => Tricks.IsOpen(trick) != wasOpen || Tricks.GetSchedule(trick) != time;

    public void SetData(LearningModeTable shown, Action<LearningModeTable> chosen)
    {
        (trick, time, wasOpen) = (shown, Tricks.GetSchedule(shown), Tricks.IsOpen(shown));
        m_TitleName.TextKey = trick.gameName;
        UIUtil.ChangeSprite("Icons/", trick.ListIconImg, m_ModeIcon);
        m_ModeIcon.Object.Active = wasOpen;
        m_LockObj.Active = !wasOpen;
        Object.Name = $"Trick{trick.gameGroup}";
        Object.Get<Q4Button>()!.Clicked.Add(() => chosen(trick));
        RefreshTimer();
    }

    public void ShowChoice(LearningModeTable chosen) => m_SelectImg.Active = chosen == trick;

    public void RefreshTimer() => m_Timer.text = Tricks.GetTimeText(trick);
}
