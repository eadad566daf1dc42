namespace Plumefrolic.Pilot;

/// <summary>Plays a scene of the story over the first hole, to look at its pictures.</summary>
sealed class StagedScene : Scenario
{
    public override string Name => "cinema";

    public override string Summary => "a staged scene of the story, with a shot; best with --film";

    public override string Fly(GamePilot pilot)
    {
        pilot.EnterLobby();
        PlacedShot.StartRound(pilot);
        CinematicCameraManager scene = CinematicCameraManager.Make();
        bool over = false;
        scene.Loaded += static () => CinematicManager.Instance.StartCinematic(1, 1, 1);
        scene.Ended += () => over = true;
        CinematicManager.Instance.LoadCinematic(1, 1, 1);
        pilot.Until("the scene is over", () => over, 60f);
        pilot.Seconds(1f);
        return $"the golfer is in {PlacedShot.Golfer.PlayerState} again";
    }
}
