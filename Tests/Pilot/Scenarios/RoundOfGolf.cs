namespace Plumefrolic.Pilot;

/// <summary>Plays a whole round, as fast as the machine can.</summary>
sealed class RoundOfGolf : Scenario
{
    public override string Name => "round";

    public override string Summary => "nine holes, from the lobby to the last cup";

    public override string Run(GamePilot pilot)
    {
        pilot.EnterLobby();
        pilot.WaitSeconds(1f);
        pilot.TeeOff();
        pilot.WaitUntil("the round begins", static () => CEngine.Instance!.IsInGameState());
        int holes = CTerrain.Instance.mCurStage.HoleCount;
        int strokes = 0;
        for (int hole = 1; hole <= holes; hole++) strokes += ScriptedGolfer.PlayHole(pilot, hole);
        return $"{strokes} strokes on {holes} holes";
    }
}
