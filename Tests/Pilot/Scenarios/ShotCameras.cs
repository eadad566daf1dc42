using pv;

namespace Plumefrolic.Pilot;

/// <summary>Plays the same shots repeatedly, each time with another prepared camera, to check all of them.</summary>
sealed class ShotCameras : Scenario
{
    /// <summary>The distance to the cup from which a set is played, in metres; 0 for the tee.</summary>
    static readonly (IMPACTCAMERASET Set, float Distance)[] Shots =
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

    public override string Fly(GamePilot pilot)
    {
        pilot.EnterLobby();
        CEngine engine = CEngine.Instance!;
        (engine.m_fPerfectShotDirectionPercent, engine.m_fLookCharacterShotDirectionPercent) = (100f, 0f);
        for (var seen = new HashSet<SHOTDIRECTION>(); seen.Count < 2;) seen.Add(Play(pilot, "perfect", 0f, IMPACTCAMERASET.NONE));
        (engine.m_fPerfectShotDirectionPercent, engine.m_fLookCharacterShotDirectionPercent) = (0f, 100f);
        Play(pilot, "golfer", 0f, IMPACTCAMERASET.NONE);
        engine.m_fLookCharacterShotDirectionPercent = 0f;
        engine.m_fSplitPercent = 100f;
        Play(pilot, "golfer cut in", 12f, IMPACTCAMERASET.NONE);
        foreach ((IMPACTCAMERASET set, float distance) in Shots) Play(pilot, set.ToString(), distance, set);
        return $"{Shots.Length + 4} cameras";
    }

    static SHOTDIRECTION Play(GamePilot pilot, string what, float distance, IMPACTCAMERASET set)
    {
        PlacedShot.StartRound(pilot);
        PlacedShot.Lay(distance);
        PlacedShot.Golfer.Cinema.m_eCinemaImpactCameraSet = set;
        pilot.Say(what);
        SHOTDIRECTION told = PlacedShot.Strike(pilot);
        pilot.Seconds(0.5f);
        return told;
    }
}
