using pv;

namespace Plumefrolic.Pilot;

/// <summary>Plays the hole with which a new game begins, and leaves it to enter the lobby.</summary>
sealed class FirstHole : Scenario
{
    public override string Name => "firsthole";

    public override string Summary => "balls in a row on the hole with which a new game begins, and the way out of it";

    static bool IsAiming => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer && golfer.GetStateTime() > 1f;

    public override string Fly(GamePilot pilot)
    {
        pilot.Start("Title");
        pilot.Until("the title is there", static () => GamePilot.IsInLobby);
        CEngine.Instance!.StartBuiltInTutorialPlay();
        for (int ball = 1; ball <= 3; ball++)
        {
            pilot.Until("the golfer aims", static () => IsAiming, 60f);
            if (ball == 2)
            {
                pilot.Picture("ready");
                pilot.Tap("UIPopupDownload/Right");
            }
            pilot.Seconds(8f);
            pilot.Picture($"aim-{ball}");
            string gauge = $"gauge-{ball}";
            ScriptedGolfer.Swing(pilot, () => pilot.Picture(gauge));
            pilot.Until("the ball flies", static () => CPlayerManager.MyPlayerInstance()!.PlayerState == PLAYERSTATE.PS_SHOT);
            pilot.Seconds(3f);
            pilot.Picture($"ball-{ball}");
        }
        pilot.Until("the golfer aims", static () => IsAiming, 60f);
        pilot.Seconds(1f);
        pilot.Picture("row");
        int row =
            BuiltInContentController.Instance.GetBuiltInTutorialHoleInScore(
                BuiltInContentController.eBuiltInTutorialHoleInScore.successiveHoleIn);
        pilot.Tap("FirstHoleExit");
        pilot.Until("the game is there", static () => GamePilot.IsInLobby, 60f);
        pilot.Seconds(1f);
        pilot.Picture("game");
        return $"{row} in a row";
    }
}
