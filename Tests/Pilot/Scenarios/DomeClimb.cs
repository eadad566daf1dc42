using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Climbs the first stop of the weekly challenge, and finds the second one open, even after the next login.</summary>
sealed class DomeClimb : Scenario
{
    public override string Name => "quests";

    public override string Summary =>
        "the first stop of the weekly challenge in the dome, cut off and played on, found again at the next login";

    static TriModeManager Dome => TriModeManager.Instance;

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer(AdjustableClock.WithOpenDome());
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        EnterDome(pilot, "way-up");
        pilot.Tap("OnClickRewardInfo");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("prizes");
        UIWindowManager.Instance!.GetPopup<UITriModeRewardPopup>()!.OnClose();
        pilot.WaitSeconds(0.5f);
        uint goldBefore = CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1);
        TaskRound.OpenTask(pilot, "OnClickNext");
        TaskRound.PlayInterruptedTask(pilot);
        TaskRound.WaitForMenu<UITriModeStageMain>(pilot, "higher");
        uint earned = CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1) - goldBefore;
        if (Dome.LastStageID != 1 || earned < 260) throw new PilotException($"{Dome.LastStageID} stops and {earned} gold.");

        pilot.Quit();
        CommonSteps.ReturnToLobby(pilot);
        EnterDome(pilot, "again");
        if (Dome.LastStageID != 1) throw new PilotException("The progress in the dome is lost.");
        return $"1 stop, {earned} gold";
    }

    static void EnterDome(GamePilot pilot, string picture)
    {
        pilot.WaitSeconds(1f);
        UIWindowManager.Instance!.ShowPopupLobbyModeSelect(eLOBBY_GAMEMODE.COMPETITION);
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickDomeMenu");
        TaskRound.WaitForMenu<UITriModeStageMain>(pilot, picture);
    }
}
