namespace Plumefrolic.Pilot;

/// <summary>Shows what a new player sees: the title, the lobby, a practice round with its score card, and the lobby again.</summary>
sealed class PracticeRound : Scenario
{
    public override string Name => "practice";

    public override string Summary => "from the title to the lobby, nine holes, the result and back, with pictures";

    public override string Run(GamePilot pilot)
    {
        pilot.Start("Title");
        pilot.WaitUntil("the title is there", static () => GamePilot.IsInLobby);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("title");
        pilot.Press(Engine.Key.Enter);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("lobby");
        pilot.TeeOff();
        pilot.WaitUntil("the round begins", static () => CEngine.Instance!.IsInGameState());

        int holes = CTerrain.Instance.mCurStage.HoleCount;
        int strokes = 0;
        for (int hole = 1; hole <= holes; hole++)
        {
            int number = hole;
            strokes += ScriptedGolfer.PlayHole(pilot, hole, shot =>
            {
                if (number % 4 != 1) return;
                pilot.WaitSeconds(2.5f);
                pilot.TakePicture($"hole-{number}-shot-{shot}");
            });
            pilot.WaitSeconds(2f);
            pilot.TakePicture($"hole-{hole}-end");
        }
        pilot.WaitUntil("the result is shown", static () => UIWindowManager.Instance?.HoleResult is not null, 60f);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("result");
        pilot.Tap("OnClickNext");
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("lobby-again");
        return $"{strokes} strokes on {holes} holes";
    }
}
