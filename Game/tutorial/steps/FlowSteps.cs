namespace Plumefrolic;

/// <summary>Steps for texts, pauses, fades, scenes and music.</summary>
static class FlowSteps
{
    /// <summary>
    /// Shows a text; the values are its position, the speaker and the text key. A click on the text continues. In the clubhouse, following
    /// its advice does the same.
    /// </summary>
    public static void ShowText(TutorialStep step)
    {
        UITutorialInGameControl overlay = Quests.UITutorialInGameControl;
        step.MakeCurrent();
        step.OnStopped = overlay.HideScript;
        step.OnBackPressed = overlay.ProceedScript;
        if (CSceneMgr.Instance.CurrentScene is SceneDemo)
            step.SubscribeToClicks(button =>
            {
                if (overlay.AllowsPress(button)) Quests.StopTutorial();
            });
        overlay.ShowScript(step.Values.ReadEnum(0, UITutorialInGameScript.ePosition.top), step.Values[1], step.Values[2]);
    }

    /// <summary>Allows a lesson or guide that has already started to start again.</summary>
    public static void AllowRestart(TutorialStep step)
    {
        if (!step.Values.TryRead(0, out uint id) || Quests.GetData(id) is not { mType: eQUEST_TYPE.START_TUTORIAL } start) return;
        start.IsTutorialLocalClear = false;
        step.Complete();
    }

    public static void WaitTime(TutorialStep step)
    {
        if (!step.Values.TryRead(0, out float duration) || duration == 0f)
        {
            step.Complete();
            return;
        }
        float time = 0f;
        step.OnEachFrame = seconds =>
        {
            time += seconds;
            if (time > duration) step.Complete();
        };
        step.MakeCurrent();
    }

    /// <summary>"out" fades to black, anything else fades in.</summary>
    public static void Fade(TutorialStep step)
    {
        step.Values.TryRead(1, out float duration);
        bool isOut = step.Values[0].Equals("out", StringComparison.OrdinalIgnoreCase);
        UIManager manager = UIManager.Instance!;
        manager.FadeInOut?.StartColorFadeInOut(isOut ? eFadingType.fadeOut : eFadingType.fadeIn, Color.Black, duration,
            manager.OverlayCanvasTransform_15, step.Complete, wait: 0f);
    }

    /// <summary>Plays a scene of the story, starting at a page.</summary>
    public static void PlayScene(TutorialStep step)
    {
        if (!step.Values.TryRead(1, out int page)) return;
        CInGameDramaStarter starter = CInGameDramaStarter.ExistingOrNew;
        step.MakeCurrent();
        step.OnStopped = starter.Abandon;
        starter.StartDramaForTutorial(step.Values[0], page, step.Complete);
    }

    /// <summary>Plays an episode, with a factor for the volume of the music.</summary>
    public static void PlayEpisode(TutorialStep step)
    {
        if (SoundManager.Instance is { } sound && step.Values.TryRead(1, out float factor))
        {
            float previousFactor = sound.VolumeScaleFactorBGM;
            sound.VolumeScaleFactorBGM = previousFactor * factor;
            step.AddCleanup(() => sound.VolumeScaleFactorBGM = previousFactor);
        }
        step.MakeCurrent();
        if (UIWindowManager.Instance?.ShowMainEpisodePopup(step.Values[0], step.Complete) is { } episode) step.OnStopped = episode.Abandon;
        else step.Complete();
    }

    /// <summary>For kinds of steps that exist in the tables, but do nothing.</summary>
    public static void Skip(TutorialStep step) => step.Complete();

    public static void PlayMusic(TutorialStep step)
    {
        SoundManager.Instance?.PlayBGMForMenuAndCourse(step.Values[0], loop: true);
        step.Complete();
    }
}
