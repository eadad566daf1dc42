using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Plays three balls from the same place for the season of the near-pin game. The closer to the pin, the better.</summary>
sealed class NearPinGame : Scenario
{
    public override string Name => "pin";

    public override string Summary => "the near-pin game: its season, three balls, what they bring, and the place among the others";

    static MinigameManager Game => MinigameManager.Instance;

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        UIWindowManager.Instance!.ShowPopupLobbyModeSelect(eLOBBY_GAMEMODE.COMPETITION);
        pilot.Seconds(1f);
        pilot.Tap("OnClickMinigameMenu");
        StageRound.WaitForMenu<UIMinigame>(pilot, "season");
        pilot.ReadTip(UIWindowManager.Instance!.GetMenu<UIMinigame>()!.m_rankingSlots[0].m_btnRecordButton.Object.Rect, "when");
        pilot.Tap("OnClickPrizes");
        pilot.Seconds(1f);
        pilot.Picture("prizes");
        UIWindowManager.Instance!.GetPopup<UIPopupMinigamePrizes>()!.OnClose();
        pilot.Seconds(0.5f);
        pilot.Tap("Rank1");
        pilot.Seconds(0.5f);
        pilot.Tap("ShowProfile");
        pilot.Until("the best player's profile opens", static () => UIWindowManager.Instance?.GetPopup<UI_Profile>() is not null);
        pilot.Seconds(0.5f);
        pilot.Picture("best-player");
        UIWindowManager.Instance!.GetPopup<UI_Profile>()!.OnClose();
        pilot.Seconds(0.5f);
        pilot.Tap("OnClickStartMinigame");
        pilot.Until("the round begins", static () => CEngine.Instance!.IsInGamePacketState());
        for (int ball = 0; ball < MinigameManager.MINIGAME_TOTAL_SHOT_COUNT; ball++) PlayBall(pilot, ball);
        Newcomer.UntilPaid(pilot);
        pilot.Seconds(1.5f);
        pilot.Picture("result");
        pilot.Tap("NextButton");
        StageRound.WaitForMenu<UIMinigame>(pilot, "season-after");
        if (Game.m_minigameInfo.bestScore >= SIZE_DEFINE.MAX_MINIGAME_SCORE || Game.GetMinigameRemainPlayCount() != 2)
            throw new PilotFault("The round doesn't count.");
        return $"{Game.m_minigameInfo.bestScore} mm left, place {Game.GetCurrentMyRank()}";
    }

    static void PlayBall(GamePilot pilot, int ball)
    {
        pilot.Until($"ball {ball + 1} lies ready", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM },
            60f);
        pilot.Seconds(1f);
        pilot.Picture($"ball-{ball + 1}");
        ScriptedGolfer.Swing(pilot);
        pilot.Until("the distance is measured", () => Game.GetRemainDistanceListAsShotNumber(ball) >= 0f, 60f);
        pilot.Until("the ball rests", static () =>
            CPlayerManager.CurPlayerInstance() is not { PlayerState: < PLAYERSTATE.PS_SHOTEND }, 60f);
        pilot.Seconds(1.5f);
        pilot.Picture($"ball-{ball + 1}-rests");
    }
}
