/*
 * Plays two lessons in the learning mode, one shot each, and takes pictures of their displays. Run
 * sets the grades once for both, and StartLesson brings the game from the lobby to an aiming
 * golfer, after which PlacedShot puts the ball near the cup and strikes it.
 */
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

    public override string Run(GamePilot pilot)
    {
        pilot.EnterLobby();
        LearningModeManager.Instance.CurrentGrades = Grades;
        StartLesson(pilot, lessonId: 1, eGAME_RULE.NEARPIN);
        pilot.TakePicture("emblem");
        PlacedShot.PlaceBall(60f);
        PlacedShot.Strike(pilot);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("near-pin");
        // Ends the first round, because StartLesson waits for the lobby before it begins the
        // second.
        CEngine.Instance!.EndGame();
        StartLesson(pilot, lessonId: 2, eGAME_RULE.STROKE_TAG_HOLE_CUT);
        PlacedShot.PlaceBall(3f);
        PlacedShot.Strike(pilot);
        pilot.WaitSeconds(2.2f);
        pilot.TakePicture("pass-mark");
        return "played";
    }

    static void StartLesson(GamePilot pilot, int lessonId, eGAME_RULE rule)
    {
        pilot.WaitSilently("the lobby is open", static () => GamePilot.IsInLobby);
        // The lesson's table is chosen before the round starts, while the rule with its pass mark
        // and the learning mode are set on the room straight afterwards, before the golfer aims.
        LearningModeManager.Instance.CurrentModeTable = LearningModeManager.Instance.GetLearningModeTable(lessonId);
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, PlacedShot.FrontNineStage, 1, rule: rule);
        RoomManager.Instance.SetGameRule(rule, eSCORE.SCORE_BOGEY);
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING;
        pilot.WaitSilently("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture($"{rule}");
    }
}
