/*
 * Plays one shot for each camera staging, so that all of them can be seen in a film. Run first
 * steers the engine's percentages to bring up the stagings that are chosen by chance, then goes
 * through Shots, where the camera set is named outright. PlayShot starts a new round each time, so
 * no shot depends on the one before.
 */
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Plays the same shots repeatedly, each time with another prepared camera, to check all of them.</summary>
sealed class ShotCameras : Scenario
{
    /// <summary>The distance to the cup from which a set is played, in metres; 0 for the tee.</summary>
    static readonly (IMPACTCAMERASET CameraSet, float Distance)[] Shots =
    [
        (IMPACTCAMERASET.NORMAL_B03, 0f), (IMPACTCAMERASET.NORMAL_C01, 0f), (IMPACTCAMERASET.NORMAL_C02, 0f),
        (IMPACTCAMERASET.NORMAL_D03, 0f),
        (IMPACTCAMERASET.NORMAL_D05, 0f), (IMPACTCAMERASET.NORMAL_C04, 0f), (IMPACTCAMERASET.NORMAL_E01, 0f),
        (IMPACTCAMERASET.NORMAL_E02, 0f),
        (IMPACTCAMERASET.SKILL_D01_A01, 0f), (IMPACTCAMERASET.APPROACH_A01, 40f), (IMPACTCAMERASET.APPROACH_A02, 40f),
        (IMPACTCAMERASET.APPROACH_A03, 40f), (IMPACTCAMERASET.APPROACH_A04, 40f), (IMPACTCAMERASET.APPROACH_B01, 40f),
        (IMPACTCAMERASET.APPROACH_B02, 40f), (IMPACTCAMERASET.PUTT_A01, 4f), (IMPACTCAMERASET.PUTT_A02, 7f),
        (IMPACTCAMERASET.PUTT_A03, 7f), (IMPACTCAMERASET.PUTT_A04, 7f), (IMPACTCAMERASET.PUTT_A07, 7f), (IMPACTCAMERASET.PUTT_B01, 2f),
    ];

    public override string Name => "cameras";

    public override string Summary => "a shot through each prepared camera; best with --film";

    public override string Run(GamePilot pilot)
    {
        pilot.EnterLobby();
        CEngine engine = CEngine.Instance!;
        (engine.m_fPerfectShotDirectionPercent, engine.m_fLookCharacterShotDirectionPercent) = (100f, 0f);
        // The staging is left to chance, so shots are repeated until two different ones have been
        // seen. If the first two shots have the same staging, the set still counts one, and a
        // third shot follows.
        for (var seenStagings = new HashSet<SHOTDIRECTION>(); seenStagings.Count < 2;)
            seenStagings.Add(PlayShot(pilot, "perfect", 0f, IMPACTCAMERASET.NONE));
        (engine.m_fPerfectShotDirectionPercent, engine.m_fLookCharacterShotDirectionPercent) = (0f, 100f);
        PlayShot(pilot, "golfer", 0f, IMPACTCAMERASET.NONE);
        engine.m_fLookCharacterShotDirectionPercent = 0f;
        engine.m_fSplitPercent = 100f;
        PlayShot(pilot, "golfer cut in", 12f, IMPACTCAMERASET.NONE);
        foreach ((IMPACTCAMERASET cameraSet, float distance) in Shots) PlayShot(pilot, cameraSet.ToString(), distance, cameraSet);
        // The 4 are the two perfect stagings, the golfer and the cut-in; with the 21 sets in the
        // table, this gives 25.
        return $"{Shots.Length + 4} cameras";
    }

    static SHOTDIRECTION PlayShot(GamePilot pilot, string description, float distance, IMPACTCAMERASET cameraSet)
    {
        PlacedShot.StartRound(pilot);
        PlacedShot.PlaceBall(distance);
        // Belongs between the start of the round, which provides the golfer, and the strike. NONE
        // names no set.
        PlacedShot.Golfer.Cinema.m_eCinemaImpactCameraSet = cameraSet;
        pilot.Print(description);
        SHOTDIRECTION staging = PlacedShot.Strike(pilot);
        pilot.WaitSeconds(0.5f);
        return staging;
    }
}
