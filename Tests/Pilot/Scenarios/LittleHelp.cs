namespace Plumefrolic.Pilot;

/// <summary>Presses the little i of some menus, and reads what it tells.</summary>
sealed class LittleHelp : Scenario
{
    static readonly eMENU_MODE[] Menus = [eMENU_MODE.TUTORIAL_TIP_MODE, eMENU_MODE.GEAR, eMENU_MODE.TOUR_MODE,
        eMENU_MODE.LEARNING_MODE_MAIN];

    public override string Name => "help";

    public override string Summary => "what menus tell about themselves";

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, NetMessage.eCHAR_TYPE.D01, "Askers");
        int told = 0;
        foreach (eMENU_MODE menu in Menus)
        {
            UIWindowManager.Instance!.ChangeMenu(menu);
            pilot.Until($"{menu} is open", () => UIWindowManager.Instance.CurrentMenuBase?.MenuMode == menu);
            pilot.Seconds(1f);
            if (Engine.SceneObject.Find("Information") is { ActiveInScene: true }) pilot.Tap("Information");
            pilot.Seconds(2.5f);
            pilot.Picture($"{menu}");
            for (; QuestManager.Instance.IsPlayingTutorial; told++)
            {
                pilot.ReadOn();
                pilot.Seconds(0.1f);
            }
        }
        return $"{told} touches";
    }
}
