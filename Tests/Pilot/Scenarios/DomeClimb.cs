using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Climbs the first stop of the weekly challenge with one golfer, and the second one with a team of three. Both are still done at the next
/// login.
/// </summary>
sealed class DomeClimb : Scenario
{
    public override string Name => "quests";

    public override string Summary =>
        "a golfer and then a team on the first stops of the dome, cut off and played on, found again at the next login";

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
        TaskRound.PlayTask(pilot);
        TaskRound.WaitForMenu<UITriModeStageMain>(pilot, "higher");
        TaskRound.OpenTask(pilot, "OnClickNext");
        SwapGolfers(pilot);
        TaskRound.PlayInterruptedTask(pilot);
        TaskRound.WaitForMenu<UITriModeStageMain>(pilot, "still-higher");
        uint earned = CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1) - goldBefore;
        if (Dome.LastStageID != 2 || earned < 580) throw new PilotException($"{Dome.LastStageID} stops and {earned} gold.");

        pilot.Quit();
        CommonSteps.ReturnToLobby(pilot);
        EnterDome(pilot, "again");
        if (Dome.LastStageID != 2) throw new PilotException("The progress in the dome is lost.");
        return $"2 stops, {earned} gold";
    }

    /// <summary>Drags the first of three golfers to the last place.</summary>
    static void SwapGolfers(GamePilot pilot)
    {
        List<eCHAR_TYPE> team = CharacterSlotManager.Instance.GetCharacterDeck(eDeckType.trimode);
        UIRect[] golfers = [.. UIWindowManager.Instance!.GetPopup<UI_PlayQuestStagePopup>()!.Object
            .GetAllInChildren<UI_PlayQuestMemberInfoIcon>().Select(static icon => icon.Object.Rect)];
        pilot.Drag(UISpace.GetCenterPixel(golfers[0]), UISpace.GetCenterPixel(golfers[2]));
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("other-order");
        if (!CharacterSlotManager.Instance.GetCharacterDeck(eDeckType.trimode).SequenceEqual([team[2], team[1], team[0]]))
            throw new PilotException("The golfers haven't swapped their turns.");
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
