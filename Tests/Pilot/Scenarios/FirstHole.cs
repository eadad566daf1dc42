using pv;

namespace Plumefrolic.Pilot;

/// <summary>Plays the hole with which a new game begins, and leaves it to enter the lobby.</summary>
sealed class FirstHole : Scenario
{
    public override string Name => "firsthole";

    public override string Summary => "balls in a row on the hole with which a new game begins, and the way out of it";

    static bool IsAiming => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer && golfer.GetStateTime() > 1f;

    public override string Run(GamePilot pilot)
    {
        pilot.Start("Title");
        pilot.WaitUntil("the title is there", static () => GamePilot.IsInLobby);
        CEngine.Instance!.StartBuiltInTutorialPlay();
        for (int ball = 1; ball <= 3; ball++)
        {
            pilot.WaitUntil("the golfer aims", static () => IsAiming, 60f);
            if (ball == 2)
            {
                pilot.TakePicture("ready");
                pilot.Tap("UIPopupDownload/Right");
            }
            pilot.WaitSeconds(8f);
            pilot.TakePicture($"aim-{ball}");
            string gaugePicture = $"gauge-{ball}";
            ScriptedGolfer.Swing(pilot, () => pilot.TakePicture(gaugePicture));
            pilot.WaitUntil("the ball flies", static () => CPlayerManager.MyPlayerInstance()!.PlayerState == PLAYERSTATE.PS_SHOT);
            pilot.WaitSeconds(3f);
            pilot.TakePicture($"ball-{ball}");
        }
        pilot.WaitUntil("the golfer aims", static () => IsAiming, 60f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("row");
        int ballsInRow =
            BuiltInContentController.Instance.GetBuiltInTutorialHoleInScore(
                BuiltInContentController.eBuiltInTutorialHoleInScore.successiveHoleIn);
        pilot.Tap("FirstHoleExit");
        pilot.WaitUntil("the game is there", static () => GamePilot.IsInLobby, 60f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("game");
        return $"{ballsInRow} in a row";
    }
}
