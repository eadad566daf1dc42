namespace Plumefrolic.Pilot;

/// <summary>Shows what a new player sees: the title, the lobby, a practice round with its score card, and the lobby again.</summary>
sealed class Practice : Scenario
{
    public override string Name => "practice";

    public override string Summary => "from the title to the lobby, nine holes, the result and back, with pictures";

    public override string Fly(GamePilot pilot)
    {
        pilot.Start("Title");
        pilot.Until("the title is there", static () => GamePilot.IsInLobby);
        pilot.Seconds(1f);
        pilot.Picture("title");
        pilot.Press(Engine.Key.Enter);
        pilot.Seconds(1f);
        pilot.Picture("lobby");
        pilot.TeeOff();
        pilot.Until("the round begins", static () => CEngine.Instance!.IsInGameState());

        int holes = CTerrain.Instance.mCurStage.HoleCount;
        int strokes = 0;
        for (int hole = 1; hole <= holes; hole++)
        {
            int number = hole;
            strokes += ScriptedGolfer.PlayHole(pilot, hole, shot =>
            {
                if (number % 4 != 1) return;
                pilot.Seconds(2.5f);
                pilot.Picture($"hole-{number}-shot-{shot}");
            });
            pilot.Seconds(2f);
            pilot.Picture($"hole-{hole}-end");
        }
        pilot.Until("the result is shown", static () => UIWindowManager.Instance?.HoleResult is not null, 60f);
        pilot.Seconds(1.5f);
        pilot.Picture("result");
        pilot.Tap("OnClickNext");
        pilot.Until("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        pilot.Seconds(1f);
        pilot.Picture("lobby-again");
        return $"{strokes} strokes on {holes} holes";
    }
}
