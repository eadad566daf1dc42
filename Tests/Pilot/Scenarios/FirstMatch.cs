using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>The match into which newcomers are led, and the lobby of matches that they find afterwards.</summary>
sealed class FirstMatch : Scenario
{
    public override string Name => "firstmatch";

    public override string Summary => "a newcomer's first touch on Match, to the first tee, and what the same touch opens afterwards";

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        return Play(pilot);
    }

    /// <summary>Goes from the lobby to the lobby of matches.</summary>
    public static string Play(GamePilot pilot)
    {
        QuestManager.ShouldSkipGuides = false;
        pilot.Tap("MatchButton");
        TaskRound.WaitForMenu<UITutorialMatchMode>(pilot, "film");
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("film-end");
        pilot.WaitSeconds(2.5f);
        pilot.TakePicture("face-to-face");
        pilot.WaitUntil("the match begins", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        QuestManager.ShouldSkipGuides = true;
        pilot.TakePicture("first-tee");
        RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.AddSingleMatchHoleResult(1, eRESULT.WINNER);
        ((SceneMainGame)CSceneMgr.Instance.CurrentScene!).FinishRound();
        CommonSteps.WaitForPay(pilot);
        pilot.WaitSeconds(3f);
        CommonSteps.CloseNewsPopups(pilot);
        pilot.WaitSeconds(1f);
        pilot.Tap("NextButton");
        TaskRound.WaitForMenu<UI_MatchModeRoom>(pilot, "room");
        return UITutorialMatchMode.IsNeeded ? throw new PilotException("The first match would begin again.")
            : $"against {MatchModeManager.Instance.Opponent!.Name}";
    }
}
