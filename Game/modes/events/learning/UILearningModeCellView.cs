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
    bool wasOpen;

    /// <summary>It has opened or closed since it was shown.</summary>
    public bool HasChanged => Tricks.IsOpen(trick) != wasOpen;

    public void SetData(LearningModeTable shown, Action<LearningModeTable> chosen)
    {
        (trick, wasOpen) = (shown, Tricks.IsOpen(shown));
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
