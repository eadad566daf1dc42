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

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer(LeapingClock.WithOpenDome());
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        Enter(pilot, "way-up");
        pilot.Tap("OnClickRewardInfo");
        pilot.Seconds(1f);
        pilot.Picture("prizes");
        UIWindowManager.Instance!.GetPopup<UITriModeRewardPopup>()!.OnClose();
        pilot.Seconds(0.5f);
        uint gold = CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1);
        StageRound.OpenTask(pilot, "OnClickNext");
        StageRound.PlayCutOffTask(pilot);
        StageRound.WaitForMenu<UITriModeStageMain>(pilot, "higher");
        uint earned = CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1) - gold;
        if (Dome.LastStageID != 1 || earned < 260) throw new PilotFault($"{Dome.LastStageID} stops and {earned} gold.");

        pilot.Quit();
        Newcomer.ReturnToLobby(pilot);
        Enter(pilot, "again");
        if (Dome.LastStageID != 1) throw new PilotFault("The progress in the dome is lost.");
        return $"1 stop, {earned} gold";
    }

    static void Enter(GamePilot pilot, string picture)
    {
        pilot.Seconds(1f);
        UIWindowManager.Instance!.ShowPopupLobbyModeSelect(eLOBBY_GAMEMODE.COMPETITION);
        pilot.Seconds(1f);
        pilot.Tap("OnClickDomeMenu");
        StageRound.WaitForMenu<UITriModeStageMain>(pilot, picture);
    }
}
