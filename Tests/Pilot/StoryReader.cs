namespace Plumefrolic.Pilot;

/// <summary>Plays scenes of the story as a player does: one touch completes the line, the next one continues.</summary>
public static class StoryReader
{
    static CInGameDramaStarter? PlayingScene => CInGameDramaStarter.Instance is { IsPlaying: true } scene ? scene : null;

    public static UI_MainEpisodePopup? EpisodePopup => UIWindowManager.Instance?.GetPopup<UI_MainEpisodePopup>();

    /// <summary>Reads an episode to its end.</summary>
    /// <param name="textsPerPicture">The number of texts from one picture to the next.</param>
    public static void ReadEpisode(GamePilot pilot, string name, int textsPerPicture)
    {
        for (int lastCount = -1; EpisodePopup is { } episode; pilot.Step())
        {
            if (episode.ShownTextCount == lastCount || episode.chatDialogue.currentSlot is null) continue;
            lastCount = episode.ShownTextCount;
            pilot.WaitSeconds(3f);
            if (lastCount % textsPerPicture == 0) pilot.TakePicture($"{name}-{lastCount + 1}");
            pilot.Tap("OnClickScreen");
        }
    }

    /// <summary>Reads a scene to its end, if one is played.</summary>
    /// <param name="linesPerPicture">The number of lines from one picture to the next; 0 for no pictures.</param>
    public static int ReadScene(GamePilot pilot, string name, int linesPerPicture = 0)
    {
        int lineCount = 0;
        for (ScenarioPage? lastPage = null; PlayingScene is not null; pilot.Step())
        {
            if (DramaTriggerManager.Instance!.cartoons.iconBr.Active) pilot.Tap("OnClickScreen");
            if (PlayingScene?.advEngine.Page is not { } page || page == lastPage) continue;
            pilot.WaitSeconds(0.4f);
            if (linesPerPicture > 0 && lineCount % linesPerPicture == 0)
            {
                pilot.WaitSeconds(1.8f);
                pilot.TakePicture($"{name}-{lineCount + 1}");
            }
            if (!page.IsWaitingForTap) pilot.Tap("OnClickScreen");
            pilot.Tap("OnClickScreen");
            (lastPage, lineCount) = (page, lineCount + 1);
        }
        return lineCount;
    }

    public static void SkipScene(GamePilot pilot)
    {
        pilot.WaitSilently("a scene begins", static () => PlayingScene?.advEngine.Page is not null);
        pilot.Tap("OnClickSkip");
        pilot.WaitSilently("the scene is skipped", static () => PlayingScene is null);
    }
}
