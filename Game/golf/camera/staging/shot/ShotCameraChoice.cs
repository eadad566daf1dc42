namespace Plumefrolic;

/// <summary>Chooses how a shot is shown, by club, distance and strike, with some randomness.</summary>
static class ShotCameraChoice
{
    /// <summary>Metres to the hole below which a wedge plays an approach.</summary>
    const float ApproachDistance = 50f;

    /// <summary>Shorter putts, in metres, are over before the golfer could be shown beside them.</summary>
    const float MinCutInDistance = 5f;

    const float LongHitDistance = 170f;
    const float LongIronDistance = 111f;

    /// <summary>The kind to which a set belongs.</summary>
    public static IMPACTCAMERATYPE GetCameraType(IMPACTCAMERASET set) => set switch
    {
        >= IMPACTCAMERASET.LOOKCHARACTER_A01 => IMPACTCAMERATYPE.LOOKCHARACTER,
        >= IMPACTCAMERASET.PERFECT_A01 => IMPACTCAMERATYPE.PERFECT,
        >= IMPACTCAMERASET.SKILL_D01_A01 => IMPACTCAMERATYPE.SKILL,
        >= IMPACTCAMERASET.PUTT_A01 => IMPACTCAMERATYPE.PUTT,
        >= IMPACTCAMERASET.APPROACH_A01 => IMPACTCAMERATYPE.APPROACH,
        _ => IMPACTCAMERATYPE.NORMAL,
    };

    /// <returns>The set, and whether the golfer is shown beside the rolling ball.</returns>
    public static (IMPACTCAMERASET Set, bool CutsIn) Choose(in ShotViewContext shot, RandomSource random)
    {
        int percent = random.Range(0, 100);
        if (shot.Club == eCLUB_GROUP.CG_PUTTER) return ChoosePutt(shot, percent, random);
        IMPACTCAMERASET requestedSet = shot.Zone == eIMPACT_ZONE.MISS || shot.RequestedCamera == IMPACTCAMERASET.COUNT
            ? IMPACTCAMERASET.NONE : shot.RequestedCamera;
        bool isApproach = GetCameraType(requestedSet) == IMPACTCAMERATYPE.APPROACH;
        if (shot.Club == eCLUB_GROUP.CG_WEDGE && shot.DistanceToHole < ApproachDistance)
            return (isApproach ? requestedSet : IMPACTCAMERASET.APPROACH_A01 + percent / 25, false);
        return (shot.Direction switch
        {
            SHOTDIRECTION.SD_STOPCAMERA => IMPACTCAMERASET.PERFECT_A01,
            SHOTDIRECTION.SD_TRIPLESWING => IMPACTCAMERASET.PERFECT_A02,
            SHOTDIRECTION.SD_LOOKCHARACTER => IMPACTCAMERASET.LOOKCHARACTER_A01,
            _ => requestedSet == IMPACTCAMERASET.NONE || isApproach ? ChooseNormal(shot, percent, random) : requestedSet,
        }, false);
    }

    static (IMPACTCAMERASET, bool) ChoosePutt(in ShotViewContext shot, int percent, RandomSource random)
    {
        if (shot.IsAutoPutt) return (IMPACTCAMERASET.PUTT_B01, false);
        bool showsCutIn = shot.IsPromisingLongPutt && shot.HitDistance > MinCutInDistance && random.Range(0, 100) < shot.CutInPercent;
        IMPACTCAMERASET set = shot.DistanceToHole switch
        {
            < 3f => IMPACTCAMERASET.PUTT_A01,
            < 5f => percent > 89 ? IMPACTCAMERASET.PUTT_A07 : IMPACTCAMERASET.PUTT_A01,
            _ when showsCutIn => IMPACTCAMERASET.PUTT_A07 + random.Range(0, 2),
            < 10f => IMPACTCAMERASET.PUTT_A01 + random.Range(0, 5),
            _ => percent <= 32 ? IMPACTCAMERASET.PUTT_A03 : percent > 65 ? IMPACTCAMERASET.PUTT_A07 : IMPACTCAMERASET.PUTT_A04,
        };
        return (set, showsCutIn && set is (IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08));
    }

    static IMPACTCAMERASET ChooseNormal(in ShotViewContext shot, int percent, RandomSource random)
    {
        const IMPACTCAMERASET Behind = IMPACTCAMERASET.NORMAL_A01, FromSide = IMPACTCAMERASET.NORMAL_B03,
            OnTheBall = IMPACTCAMERASET.NORMAL_C01, Low = IMPACTCAMERASET.NORMAL_D03;

        bool isDrive = shot.IsTeeShot && shot.Club <= eCLUB_GROUP.CG_WOODS;
        IMPACTCAMERASET set = shot.Zone switch
        {
            eIMPACT_ZONE.PERFECT => shot switch
            {
                { HitDistance: < LongHitDistance } when isDrive => Low,
                _ when isDrive => percent switch { < 20 => Behind, < 70 => OnTheBall, _ => Low },
                { IsTeeShot: true } => percent < 66 ? FromSide : Low,
                { Club: eCLUB_GROUP.CG_WEDGE } => FromSide,
                { HitDistance: < LongHitDistance } => percent < 40 ? FromSide : Low,
                _ => percent switch { < 20 => FromSide, < 70 => OnTheBall, _ => Low },
            },
            < eIMPACT_ZONE.NORMAL => shot switch
            {
                { HitDistance: < LongHitDistance } when isDrive => Behind,
                _ when isDrive => percent switch { < 20 => Behind, < 50 => FromSide, < 90 => Low, _ => OnTheBall },
                { IsTeeShot: true, HitDistance: < LongIronDistance } => Behind,
                { IsTeeShot: false, Club: eCLUB_GROUP.CG_WEDGE } => percent < 40 ? Behind : FromSide,
                _ => percent switch { < 20 => Behind, < 50 => FromSide, _ => Low },
            },
            _ => Behind,
        };
        return set is OnTheBall or Low ? set + random.Range(0, 2) : set; // each of them has a variant
    }
}
