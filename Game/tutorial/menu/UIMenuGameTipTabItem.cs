namespace Plumefrolic;

/// <summary>The tab for a level of lessons.</summary>
public sealed class UIMenuGameTipTabItem : Component
{
    public SceneObject notification;

    /// <summary>The icon of the grade for which the lessons are meant.</summary>
    public Image icon;

    eTutorialTipStageType level;

    Toggle Toggle => Object.Get<Toggle>()!;

    public bool IsOn { set => Toggle.IsOn = value; }

    public void Show(eTutorialTipStageType newLevel, Action<eTutorialTipStageType> onChosen)
    {
        level = newLevel;
        Object.GetInChildren<Q4Text>()!.TextKey = $"TUTORIAL_TIP_COURSE_{(level == eTutorialTipStageType.SKILL ? 6 : (int)level + 1):D2}";
        UIUtil.ChangeSprite(PathData.IMAGE_COMMON_GRADE_SMALL_BUNDLE, $"ICON_MATCH_GRADE_S_{level}", icon);
        Toggle.Changed.Add(isOn =>
        {
            if (isOn) onChosen(level);
        });
        ShowNotification();
    }

    /// <summary>Shows a badge for new lessons, or for a reward to take.</summary>
    public void ShowNotification()
    {
        TutorialDataManager lessons = Lessons;
        notification.Active = lessons.IsLessonLevelReward(level)
            || Story.tutorialActByLevelContainer[level].Any(act => lessons.IsNewLesson(act.mID)
                && !lessons.GetGameTipLevelClearData(act.mID));
    }
}
