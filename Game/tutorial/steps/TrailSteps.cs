namespace Plumefrolic;

/// <summary>Steps that show the last shot again, and those at the end of lessons.</summary>
static class TrailSteps
{
    public static void Save(TutorialStep step)
    {
        Quests.LastShot.Save();
        step.Complete();
    }

    public static void Show(TutorialStep step)
    {
        if (!Quests.LastShot.Show()) return;
        step.Complete();
    }

    public static void Hide(TutorialStep step)
    {
        Quests.LastShot.Hide();
        step.Complete();
    }

    /// <summary>Shows an arrow from the ball towards the hole.</summary>
    public static void ShowHoleArrow(TutorialStep step)
    {
        Quests.HoleArrow.Show();
        step.Complete();
    }

    public static void HideHoleArrow(TutorialStep step)
    {
        Quests.HoleArrow.Hide();
        step.Complete();
    }

    public static void ShowLessonPages(TutorialStep step)
    {
        if (!step.Values.TryRead(0, out uint lesson)) return;
        UIWindowManager.Instance?.ShowGameTipPopup(lesson);
        step.Complete();
    }

    /// <summary>Shows the player's task. The values after the text key are inserted into the text.</summary>
    public static void SetTask(TutorialStep step)
    {
        if (step.Values.TryRead(0, out uint lesson) && step.Values.Count > 1)
        {
            if (UIWindowManager.Instance?.InGame?.GetGameUI<UITutorialMenu>() is not { } menu) return;
            menu.MissionText = CTextData.GetTextFormat(step.Values[1], step.Values.GetFrom(2));
            menu.TipId = lesson;
        }
        step.Complete();
    }

    public static void ShowMissionResult(TutorialStep step)
    {
        if (!step.Values.TryReadEnum(0, out eImageTextType result)) return;
        UIWindowManager.Instance?.InGame?.GetGameUI<UIIngameShow>()?.ShowImageTextTutorialMission((int)result, 0f, 1f);
        step.Complete();
    }

    /// <summary>Reports a completed lesson to the server, and waits for the answer.</summary>
    public static void ClearLesson(TutorialStep step)
    {
        if (!step.Values.TryRead(0, out uint lesson)) return;
        if (Lessons.GetGameTipLevelClearData(lesson)) step.Complete();
        else Network.ClearLesson(lesson, step.Complete);
    }

    public static void ShowResult(TutorialStep step)
    {
        if (Story.CurTutorialActInstance is { } lesson) UIWindowManager.Instance?.ShowGameTipResult(lesson);
        step.Complete();
    }
}
