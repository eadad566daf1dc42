using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>The match into which newcomers are led, and the lobby of matches that they find afterwards.</summary>
sealed class FirstMatch : Scenario
{
    public override string Name => "firstmatch";

    public override string Summary => "a newcomer's first touch on Match, to the first tee, and what the same touch opens afterwards";

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        return Play(pilot);
    }

    /// <summary>Goes from the lobby to the lobby of matches.</summary>
    public static string Play(GamePilot pilot)
    {
        QuestManager.SkipsGuides = false;
        pilot.Tap("MatchButton");
        StageRound.WaitForMenu<UITutorialMatchMode>(pilot, "film");
        pilot.Seconds(1.5f);
        pilot.Picture("film-end");
        pilot.Seconds(2.5f);
        pilot.Picture("face-to-face");
        pilot.Until("the match begins", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        QuestManager.SkipsGuides = true;
        pilot.Picture("first-tee");
        RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.AddSingleMatchHoleResult(1, eRESULT.WINNER);
        ((SceneMainGame)CSceneMgr.Instance.CurrentScene!).FinishRound();
        Newcomer.UntilPaid(pilot);
        pilot.Seconds(3f);
        Newcomer.CloseNews(pilot);
        pilot.Seconds(1f);
        pilot.Tap("NextButton");
        StageRound.WaitForMenu<UI_MatchModeRoom>(pilot, "room");
        return UITutorialMatchMode.IsNeeded ? throw new PilotFault("The first match would begin again.")
            : $"against {MatchModeManager.Instance.Opponent!.Name}";
    }
}
