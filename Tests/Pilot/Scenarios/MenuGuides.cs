using Engine;

namespace Plumefrolic.Pilot;

/// <summary>Opens all menus in which somebody explains something, reads it, and presses the info button for more.</summary>
sealed class MenuGuides : Scenario
{
    public override string Name => "help";

    public override string Summary => "what the guides say about each menu";

    static IEnumerable<eMENU_MODE> MenusWithGuide => Enum.GetValues<eMENU_MODE>()
        .Where(static menu => menu is not (eMENU_MODE.DEFAULT or eMENU_MODE.INFORMATION_EVENT or eMENU_MODE.IN_GAME)
            && (QuestManager.Instance.GetMenuSteps($"{menu}").Count > 0 || QuestManager.Instance.HasInformation(menu)));

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer(AdjustableClock.WithOpenDome());
        CommonSteps.EnterLobby(pilot, NetMessage.eCHAR_TYPE.D01, "Askers");
        QuestManager.ShouldSkipGuides = false;
        int lineCount = 0;
        foreach (eMENU_MODE menu in MenusWithGuide)
        {
            UIWindowManager.Instance!.ChangeMenu(menu);
            pilot.RunInRealTime($"{menu} is open", () => UIWindowManager.Instance.CurrentMenuBase?.MenuMode == menu);
            pilot.WaitSeconds(1f);
            lineCount += ReadGuide(pilot, $"{menu}");
            MenuTour.CloseGreetings(pilot);
            if (SceneObject.Find("Information") is not { ActiveInScene: true }) continue;
            pilot.Tap("Information");
            lineCount += ReadGuide(pilot, $"{menu}-i");
        }
        return $"{lineCount} lines";
    }

    static int ReadGuide(GamePilot pilot, string name)
    {
        int lineCount = 0;
        for (; QuestManager.Instance.IsPlayingTutorial; lineCount++)
        {
            pilot.RunInRealTime("Somebody speaks", static () => QuestManager.Instance.IsSpeaking || StoryReader.EpisodePopup is not null);
            if (StoryReader.EpisodePopup is not null)
            {
                StoryReader.ReadEpisode(pilot, name, textsPerPicture: 4); // the story has its own opening
                continue;
            }
            pilot.WaitSeconds(2.5f);
            pilot.TakePicture($"{name}-{lineCount + 1}");
            pilot.ContinueTalk();
            pilot.WaitSeconds(0.1f);
        }
        return lineCount;
    }
}
