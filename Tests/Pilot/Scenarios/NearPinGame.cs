using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Plays three balls from the same place for the season of the near-pin game. The closer to the pin, the better.</summary>
sealed class NearPinGame : Scenario
{
    public override string Name => "pin";

    public override string Summary => "the near-pin game: its season, three balls, what they bring, and the place among the others";

    static MinigameManager NearPinManager => MinigameManager.Instance;

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        UIWindowManager.Instance!.ShowPopupLobbyModeSelect(eLOBBY_GAMEMODE.COMPETITION);
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickMinigameMenu");
        TaskRound.WaitForMenu<UIMinigame>(pilot, "season");
        pilot.ShowTooltip(UIWindowManager.Instance!.GetMenu<UIMinigame>()!.m_rankingSlots[0].m_btnRecordButton.Object.Rect, "when");
        pilot.Tap("OnClickPrizes");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("prizes");
        UIWindowManager.Instance!.GetPopup<UIPopupMinigamePrizes>()!.OnClose();
        pilot.WaitSeconds(0.5f);
        pilot.Tap("Rank1");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("ShowProfile");
        pilot.WaitUntil("the best player's profile opens", static () => UIWindowManager.Instance?.GetPopup<UI_Profile>() is not null);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("best-player");
        UIWindowManager.Instance!.GetPopup<UI_Profile>()!.OnClose();
        pilot.WaitSeconds(0.5f);
        pilot.Tap("OnClickStartMinigame");
        pilot.WaitUntil("the round begins", static () => CEngine.Instance!.IsInGamePacketState());
        for (int ball = 0; ball < MinigameManager.MINIGAME_TOTAL_SHOT_COUNT; ball++) PlayBall(pilot, ball);
        CommonSteps.WaitForPay(pilot);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("result");
        pilot.Tap("NextButton");
        TaskRound.WaitForMenu<UIMinigame>(pilot, "season-after");
        if (NearPinManager.m_minigameInfo.bestScore >= SIZE_DEFINE.MAX_MINIGAME_SCORE || NearPinManager.GetMinigameRemainPlayCount() != 2)
            throw new PilotException("The round doesn't count.");
        return $"{NearPinManager.m_minigameInfo.bestScore} mm left, place {NearPinManager.GetCurrentMyRank()}";
    }

    static void PlayBall(GamePilot pilot, int ball)
    {
        pilot.WaitUntil($"ball {ball + 1} lies ready",
            static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM },
            60f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture($"ball-{ball + 1}");
        ScriptedGolfer.Swing(pilot);
        pilot.WaitUntil("the distance is measured", () => NearPinManager.GetRemainDistanceListAsShotNumber(ball) >= 0f, 60f);
        pilot.WaitUntil("the ball rests", static () =>
            CPlayerManager.CurPlayerInstance() is not { PlayerState: < PLAYERSTATE.PS_SHOTEND }, 60f);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture($"ball-{ball + 1}-rests");
    }
}
