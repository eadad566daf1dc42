namespace Plumefrolic;

/// <summary>Steps that show the last shot again, and those at the end of lessons.</summary>
static class TrailSteps
{
    public static void Save(TutorialStep step)
    {
        Quests.LastShot.Keep();
        step.Done();
    }

    public static void Show(TutorialStep step)
    {
        if (!Quests.LastShot.Show()) return;
        step.Done();
    }

    public static void Hide(TutorialStep step)
    {
        Quests.LastShot.Hide();
        step.Done();
    }

    /// <summary>Shows an arrow from the ball towards the hole.</summary>
    public static void ShowWayToHole(TutorialStep step)
    {
        Quests.WayToHole.Show();
        step.Done();
    }

    public static void HideWayToHole(TutorialStep step)
    {
        Quests.WayToHole.Hide();
        step.Done();
    }

    public static void ShowPages(TutorialStep step)
    {
        if (!step.Values.Read(0, out uint lesson)) return;
        UIWindowManager.Instance?.ShowGameTipPopup(lesson);
        step.Done();
    }

    /// <summary>Shows the player's task. The values after the text key are inserted into the text.</summary>
    public static void SetTask(TutorialStep step)
    {
        if (step.Values.Read(0, out uint lesson) && step.Values.Count > 1)
        {
            if (UIWindowManager.Instance?.InGame?.GetGameUI<UITutorialMenu>() is not { } menu) return;
            menu.MissionText = CTextData.GetTextFormat(step.Values[1], step.Values.From(2));
            menu.TipId = lesson;
        }
        step.Done();
    }

    public static void ShowWord(TutorialStep step)
    {
        if (!step.Values.Name(0, out eImageTextType word)) return;
        UIWindowManager.Instance?.InGame?.GetGameUI<UIIngameShow>()?.ShowImageTextTutorialMission((int)word, 0f, 1f);
        step.Done();
    }

    /// <summary>Reports a completed lesson to the server, and waits for the answer.</summary>
    public static void ClearLesson(TutorialStep step)
    {
        if (!step.Values.Read(0, out uint lesson)) return;
        if (Lessons.GetGameTipLevelClearData(lesson)) step.Done();
        else Network.ClearLesson(lesson, step.Done);
    }

    public static void ShowResult(TutorialStep step)
    {
        if (Story.CurTutorialActInstance is { } lesson) UIWindowManager.Instance?.ShowGameTipResult(lesson);
        step.Done();
    }
}
