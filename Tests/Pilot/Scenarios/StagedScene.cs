namespace Plumefrolic.Pilot;

/// <summary>Plays the staged scenes of the story over the first hole, to look at their pictures.</summary>
sealed class StagedScene : Scenario
{
    static readonly int[] Chapters = [1, 5, 10];

    public override string Name => "cinema";

    public override string Summary => "the staged scenes of the story, one with a shot; best with --film";

    public override string Fly(GamePilot pilot)
    {
        pilot.EnterLobby();
        PlacedShot.StartRound(pilot);
        CinematicCameraManager scene = CinematicCameraManager.Make();
        (int chapter, bool over) = (0, false);
        scene.Loaded += () => CinematicManager.Instance.StartCinematic(chapter, 1, 1);
        scene.Ended += () => over = true;
        foreach (int next in Chapters)
        {
            (chapter, over) = (next, false);
            CinematicManager.Instance.LoadCinematic(chapter, 1, 1);
            pilot.Until($"the scene of chapter {chapter} is over", () => over, 60f);
            pilot.Seconds(1f);
        }
        return $"the golfer is in {PlacedShot.Golfer.PlayerState} again";
    }
}
