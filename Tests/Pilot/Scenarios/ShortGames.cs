using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Plays the rounds that don't count strokes, as lessons: near the pin, and with a pass mark.</summary>
sealed class ShortGames : Scenario
{
    static readonly LearningModeGameRuleTable[] Grades =
        [new() { resultGrade = 3, Max = 6 }, new() { resultGrade = 2, Max = 12 }, new() { resultGrade = 1, Max = 30 }];

    public override string Name => "shortgames";

    public override string Summary => "two lessons: near the pin, and a hole with a pass mark";

    public override string Fly(GamePilot pilot)
    {
        pilot.EnterLobby();
        LearningModeManager.Instance.CurrentGrades = Grades;
        Start(pilot, trick: 1, eGAME_RULE.NEARPIN);
        pilot.Picture("emblem");
        PlacedShot.Lay(60f);
        PlacedShot.Strike(pilot);
        pilot.Seconds(1f);
        pilot.Picture("near-pin");
        CEngine.Instance!.EndGame();
        Start(pilot, trick: 2, eGAME_RULE.STROKE_TAG_HOLE_CUT);
        PlacedShot.Lay(3f);
        PlacedShot.Strike(pilot);
        pilot.Seconds(2.2f);
        pilot.Picture("pass-mark");
        return "played";
    }

    static void Start(GamePilot pilot, int trick, eGAME_RULE rule)
    {
        pilot.Wait("the lobby is open", static () => GamePilot.IsInLobby);
        LearningModeManager.Instance.CurrentModeTable = LearningModeManager.Instance.GetLearningModeTable(trick);
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, PlacedShot.FrontNine, 1, rule: rule);
        RoomManager.Instance.SetGameRule(rule, eSCORE.SCORE_BOGEY);
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING;
        pilot.Wait("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.Seconds(1f);
        pilot.Picture($"{rule}");
    }
}
