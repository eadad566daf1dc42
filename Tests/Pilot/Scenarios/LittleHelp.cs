/*
 * Walks through the menus for which QuestManager has steps or information, on a server started
 * with LeapingClock.WithOpenDome. Fly opens each menu, lets Hear play whatever the guide says, and
 * then taps the Information button, where there is an active one, to hear the rest. Both rounds
 * add to the same total, which becomes the result.
 */
using Engine;

namespace Plumefrolic.Pilot;

/// <summary>Opens all menus in which somebody explains something, reads it, and presses the info button for more.</summary>
sealed class LittleHelp : Scenario
{
    public override string Name => "help";

    public override string Summary => "what the guides say about each menu";

    /// <summary>
    /// The filter runs lazily while Fly loops, so QuestManager is asked about a menu only when its
    /// turn comes, after the earlier menus have been visited.
    /// </summary>
    static IEnumerable<eMENU_MODE> Menus => Enum.GetValues<eMENU_MODE>()
        .Where(static menu => menu is not (eMENU_MODE.DEFAULT or eMENU_MODE.INFORMATION_EVENT or eMENU_MODE.IN_GAME)
        && (QuestManager.Instance.GetMenuSteps($"{menu}").Count > 0 || QuestManager.Instance.HasInformation(menu)));

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer(LeapingClock.WithOpenDome());
        Newcomer.EnterLobby(pilot, NetMessage.eCHAR_TYPE.D01, "Askers");
        QuestManager.SkipsGuides = false;
        int told = 0;
        foreach (eMENU_MODE menu in Menus)
        {
            UIWindowManager.Instance!.ChangeMenu(menu);
            pilot.RunLive($"{menu} is open", () => UIWindowManager.Instance.CurrentMenuBase?.MenuMode == menu);
            pilot.Seconds(1f);
            told += Hear(pilot, $"{menu}");
            MenuTour.PutGreetingsAway(pilot);
            if (SceneObject.Find("Information") is not { ActiveInScene: true }) continue;
            pilot.Tap("Information");
            told += Hear(pilot, $"{menu}-i");
        }
        return $"{told} lines";
    }

    static int Hear(GamePilot pilot, string name)
    {
        int lines = 0;
        // The counter also rises on continue, so a watched episode counts as one line. An episode
        // followed by two spoken lines gives 3, with pictures numbered 2 and 3.
        for (; QuestManager.Instance.IsPlayingTutorial; lines++)
        {
            pilot.RunLive("Somebody speaks", static () => QuestManager.Instance.IsSpeaking || Audience.Episode is not null);
            if (Audience.Episode is not null)
            {
                Audience.Watch(pilot, name, pictures: 4); // the story has its own opening
                continue;
            }
            pilot.Seconds(2.5f);
            pilot.Picture($"{name}-{lines + 1}");
            pilot.ReadOn();
            pilot.Seconds(0.1f);
        }
        return lines;
    }
}
