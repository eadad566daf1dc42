namespace Plumefrolic.Pilot;

/// <summary>Plays scenes of the story as a player does: one touch completes the line, the next one continues.</summary>
public static class Audience
{
    static CInGameDramaStarter? Scene => CInGameDramaStarter.Instance is { IsPlaying: true } playing ? playing : null;

    public static UI_MainEpisodePopup? Episode => UIWindowManager.Instance?.GetPopup<UI_MainEpisodePopup>();

    /// <summary>Reads an episode to its end.</summary>
    /// <param name="pictures">The number of texts from one picture to the next.</param>
    public static void Watch(GamePilot pilot, string name, int pictures)
    {
        for (int last = -1; Episode is { } episode; pilot.Step())
        {
            if (episode.ShownCount == last || episode.chatDialogue.currentSlot is null) continue;
            last = episode.ShownCount;
            pilot.Seconds(3f);
            if (last % pictures == 0) pilot.Picture($"{name}-{last + 1}");
            pilot.Tap("OnClickScreen");
        }
    }

    /// <summary>Reads a scene to its end, if one is played.</summary>
    /// <param name="pictures">The number of lines from one picture to the next; 0 for no pictures.</param>
    public static int Listen(GamePilot pilot, string name, int pictures = 0)
    {
        int lines = 0;
        for (ScenarioPage? last = null; Scene is not null; pilot.Step())
        {
            if (DramaTriggerManager.Instance!.cartoons.iconBr.Active) pilot.Tap("OnClickScreen");
            if (Scene?.advEngine.Page is not { } page || page == last) continue;
            pilot.Seconds(0.4f);
            if (pictures > 0 && lines % pictures == 0)
            {
                pilot.Seconds(1.8f);
                pilot.Picture($"{name}-{lines + 1}");
            }
            if (!page.IsWaitingForTap) pilot.Tap("OnClickScreen");
            pilot.Tap("OnClickScreen");
            (last, lines) = (page, lines + 1);
        }
        return lines;
    }

    public static void Skip(GamePilot pilot)
    {
        pilot.Wait("a scene begins", static () => Scene?.advEngine.Page is not null);
        pilot.Tap("OnClickSkip");
        pilot.Wait("the scene is skipped", static () => Scene is null);
    }
}
