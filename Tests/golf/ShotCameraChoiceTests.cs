using Engine;
using NetMessage;
using pv;
using Set = Plumefrolic.IMPACTCAMERASET;

namespace Plumefrolic.Tests;

public class ShotCameraChoiceTests
{
    static readonly ShotViewContext Drive =
        new() { Club = eCLUB_GROUP.CG_DRIVER, IsTeeShot = true, DistanceToHole = 300f, HitDistance = 200f, Zone = eIMPACT_ZONE.NICE };
    static readonly ShotViewContext Wedge = new()
    {
        Club = eCLUB_GROUP.CG_WEDGE, DistanceToHole = 40f, HitDistance = 40f, Zone = eIMPACT_ZONE.NICE
    };
    static readonly ShotViewContext Putt = new() { Club = eCLUB_GROUP.CG_PUTTER, DistanceToHole = 12f, HitDistance = 12f };

    /// <summary>All cameras that each kind of shot can have, in the order of their numbers.</summary>
    static readonly (string Shot, ShotViewContext Context, Set[] Cameras)[] Shots =
    [
        ("drive", Drive, [Set.NORMAL_A01, Set.NORMAL_B03, Set.NORMAL_C01, Set.NORMAL_C02, Set.NORMAL_D03, Set.NORMAL_D05]),
        ("poor drive", Drive with { Zone = eIMPACT_ZONE.NORMAL }, [Set.NORMAL_A01]),
        ("short drive, perfect", Drive with { HitDistance = 160f, Zone = eIMPACT_ZONE.PERFECT }, [Set.NORMAL_D03, Set.NORMAL_D05]),
        ("a drive told at length", Drive with { Direction = SHOTDIRECTION.SD_TRIPLESWING }, [Set.PERFECT_A02]),
        ("a skill with a camera", Drive with { RequestedCamera = Set.SKILL_D01_A01 }, [Set.SKILL_D01_A01]),
        ("a skill for approaches, from afar", Drive with { RequestedCamera = Set.APPROACH_B01, Zone = eIMPACT_ZONE.MISS },
            [Set.NORMAL_A01]),
        ("approach", Wedge, [Set.APPROACH_A01, Set.APPROACH_A02, Set.APPROACH_A03, Set.APPROACH_A04]),
        ("approach with a skill", Wedge with { RequestedCamera = Set.APPROACH_B02 }, [Set.APPROACH_B02]),
        ("the same, missed", Wedge with { RequestedCamera = Set.APPROACH_B02, Zone = eIMPACT_ZONE.MISS },
            [Set.APPROACH_A01, Set.APPROACH_A02, Set.APPROACH_A03, Set.APPROACH_A04]),
        ("wedge from afar", Wedge with { DistanceToHole = 60f }, [Set.NORMAL_A01, Set.NORMAL_B03]),
        ("tap in", Putt with { DistanceToHole = 1f, IsAutoPutt = true }, [Set.PUTT_B01]),
        ("short putt", Putt with { DistanceToHole = 2.9f }, [Set.PUTT_A01]),
        ("putt", Putt with { DistanceToHole = 4f }, [Set.PUTT_A01, Set.PUTT_A07]),
        ("long putt", Putt, [Set.PUTT_A03, Set.PUTT_A04, Set.PUTT_A07]),
        ("long putt for a birdie", Putt with { IsPromisingLongPutt = true, CutInPercent = 100f }, [Set.PUTT_A07, Set.PUTT_A08]),
    ];

    [Fact]
    public void Every_shot_has_its_cameras()
    {
        var random = new RandomSource(5);
        foreach ((string shot, ShotViewContext context, Set[] cameras) in Shots)
        {
            var foundCameras = new SortedSet<Set>();
            for (int i = 0; i < 600; i++)
            {
                (Set set, bool cutsIn) = ShotCameraChoice.Choose(context, random);
                foundCameras.Add(set);
                Assert.Equal(context.IsPromisingLongPutt, cutsIn);
            }
            Assert.True(cameras.SequenceEqual(foundCameras), $"{shot}: {string.Join(' ', foundCameras)}");
        }
    }

    /// <summary>Only a fine shot from the tee is awaited at the top of its flight.</summary>
    [Theory]
    [InlineData(true, true, true)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    public void Camera_places_are_chosen_by_their_weights(bool isTeeShot, bool isHigh, bool awaitsAtTop)
    {
        BallDropCameraSite[] sites =
        [
            new() { SiteProbabilityTeeShot = 1, SiteProbabilityNormalShot = 1 },
            new() { SiteProbabilityTeeShot = 1, XzPivot = BALLDROPCAMERAXZPIVOT.HIGHEST },
            new(),
        ];
        var random = new RandomSource(5);
        var foundSites = new HashSet<BALLDROPCAMERASITE>();
        for (int i = 0; i < 50; i++) foundSites.Add(SiteChoice.ChooseByWeight(sites, isTeeShot, isHigh, hasRiddenOnBall: false, random));
        Assert.Equal(awaitsAtTop, foundSites.Contains(BALLDROPCAMERASITE.SITE_1));
        Assert.DoesNotContain(BALLDROPCAMERASITE.SITE_2, foundSites);
        Assert.Equal(BALLDROPCAMERASITE.COUNT, SiteChoice.ChooseByWeight([], isTeeShot, isHigh, hasRiddenOnBall: false, random));
    }
}
