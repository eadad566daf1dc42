/*
 * Shows the scenes of three chapters one after another, then an act whose staging has to bring the
 * golfer to a different tee. Run waits for the Ended event between chapters, and afterwards reads
 * the act's lines through StoryReader and checks the golfer's distance.
 */
namespace Plumefrolic.Pilot;

/// <summary>Plays the staged scenes of the story on the first hole, to check their pictures.</summary>
sealed class StagedScenes : Scenario
{
    /// <summary>An act of COMPULSORY_EVENT that isn't part of the game.</summary>
    const uint RehearsalAct = 9999;

    static readonly int[] Chapters = [1, 5, 10];

    public override string Name => "cinema";

    public override string Summary =>
        "the staged scenes of the story, one with a shot, and a rehearsal of all that scenes can do; best with --film";

    public override string Run(GamePilot pilot)
    {
        pilot.EnterLobby();
        PlacedShot.StartRound(pilot);
        CinematicCameraManager scene = CinematicCameraManager.GetOrCreate();
        (int chapter, bool isOver) = (0, false);
        // Loading and starting are separate steps: LoadCinematic only requests the scene, and this
        // handler starts it with the chapter that is current at that moment.
        scene.Loaded += () => CinematicManager.Instance.StartCinematic(chapter, 1, 1);
        scene.Ended += () => isOver = true;
        foreach (int next in Chapters)
        {
            (chapter, isOver) = (next, false);
            // The chapter and the cleared flag must be set by now, because both handlers use them.
            CinematicManager.Instance.LoadCinematic(chapter, 1, 1);
            pilot.WaitUntil($"the scene of chapter {chapter} is over", () => isOver, 60f);
            pilot.WaitSeconds(1f);
        }
        // Kept from before the act, as the only measure of whether the golfer has moved; being at
        // most 10 closer counts as not moved.
        float distanceBefore = PlacedShot.Golfer.m_fHoleDistXZ;
        StoryManager.Instance.mCurAct = RehearsalAct;
        CInGameDramaStarter.ExistingOrNew.GoComplusoryEvent();
        int lineCount = StoryReader.ReadScene(pilot, "rehearsal", linesPerPicture: 1);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("other-tee");
        if (PlacedShot.Golfer.m_fHoleDistXZ >= distanceBefore - 10f) throw new PilotException("The golfer hasn't gone to the other tee.");
        return $"{lineCount} lines, the golfer is in {PlacedShot.Golfer.PlayerState} again";
    }
}
