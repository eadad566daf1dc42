using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Learns a trick as a player would, from the lobby to its pay.</summary>
sealed class Tricks : Scenario
{
    public override string Name => "tricks";

    public override string Summary => "a trick near the pin, from the lobby to its pay and back";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Tricksters");
        pilot.Seconds(1f);
        pilot.Tap("OnClickTraining");
        pilot.Seconds(0.7f);
        pilot.Picture("practice");
        pilot.Tap("OnClickTricksMenu");
        pilot.Until("the yard is open", static () => Windows.CurrentMenuBase is UILearningModeMain);
        pilot.Seconds(1f);
        pilot.Picture("yard");
        pilot.Tap("Trick2");
        pilot.Seconds(0.5f);
        pilot.Picture("cut");
        pilot.Tap("Trick1");
        pilot.Seconds(0.5f);
        pilot.Tap("OnGameStart");
        pilot.Seconds(0.7f);
        pilot.Picture("popup");
        Windows.GetPopup<UI_PlayQuestMainPopup>()!.OnGameStart();
        for (int ball = 1; ball <= 3; ball++)
        {
            pilot.Until($"ball {ball} lies there", () => CEngine.Instance!.IsHoleStart()
                && CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer
                && golfer.GetHoleShotCount() == ball, 90f);
            pilot.Seconds(1f);
            pilot.Picture($"ball-{ball}");
            ScriptedGolfer.Swing(pilot);
        }
        pilot.Until("the result is seen",
            static () => Windows.InGame?.UiRoundResultGroup is UIRoundResultLearning { m_Result.Active: true }, 60f);
        pilot.Seconds(6f);
        pilot.Picture("result");
        int grade = LearningModeManager.Instance.GetLearningModeClearGrade(LearningModeManager.Instance.CurrentModeTable!, 1);
        CEngine.Instance!.EndGame();
        pilot.Until("the yard is back", static () => Windows.CurrentMenuBase is UILearningModeMain, 60f);
        pilot.Seconds(1f);
        pilot.Picture("again");
        int left = LearningModeManager.Instance.GetLearningModeInfo(LearningModeManager.Instance.CurrentModeTable!).currentEntryCnt;
        return $"{grade} stars, {left} tries left";
    }
}
