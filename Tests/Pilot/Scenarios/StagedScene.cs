/*
 * Plays three chapters' scenes in one round, then a rehearsal act that must move the golfer to
 * another tee. The scene manager's events drive the chapters: Loaded starts a scene and Ended lets
 * the loop go on.
 */
namespace Plumefrolic.Pilot;

/// <summary>Plays the staged scenes of the story on the first hole, to check their pictures.</summary>
sealed class StagedScene : Scenario
{
    /// <summary>An act of COMPULSORY_EVENT that isn't part of the game.</summary>
    const uint Rehearsal = 9999;

    static readonly int[] Chapters = [1, 5, 10];

    public override string Name => "cinema";

    public override string Summary =>
        "the staged scenes of the story, one with a shot, and a rehearsal of all that scenes can do; best with --film";

    public override string Fly(GamePilot pilot)
    {
        pilot.EnterLobby();
        PlacedShot.StartRound(pilot);
        CinematicCameraManager scene = CinematicCameraManager.Make();
        (int chapter, bool over) = (0, false);
        // The lambda reads the chapter when the event comes, so one registration serves all
        // chapters.
        scene.Loaded += () => CinematicManager.Instance.StartCinematic(chapter, 1, 1);
        scene.Ended += () => over = true;
        foreach (int next in Chapters)
        {
            (chapter, over) = (next, false);
            // Only called after the flag has been cleared, or the end of the previous scene would
            // count for this one.
            CinematicManager.Instance.LoadCinematic(chapter, 1, 1);
            pilot.Until($"the scene of chapter {chapter} is over", () => over, 60f);
            pilot.Seconds(1f);
        }
        float way = PlacedShot.Golfer.m_fHoleDistXZ;
        StoryManager.Instance.mCurAct = Rehearsal;
        CInGameDramaStarter.Made.GoComplusoryEvent();
        int lines = Audience.Listen(pilot, "rehearsal", pictures: 1);
        pilot.Seconds(1f);
        pilot.Picture("other-tee");
        // The move must shorten the way to the cup by more than 10: from 300, a way of 290 still
        // fails.
        if (PlacedShot.Golfer.m_fHoleDistXZ >= way - 10f) throw new PilotFault("The golfer hasn't gone to the other tee.");
        return $"{lines} lines, the golfer is in {PlacedShot.Golfer.PlayerState} again";
    }
}
