namespace Plumefrolic;

/// <summary>Chooses how a shot is shown, by club, distance and strike, with some randomness.</summary>
static class ShotCameraChoice
{
    /// <summary>Metres to the hole below which a wedge plays an approach.</summary>
    const float ApproachDistance = 50f;

    /// <summary>Shorter putts, in metres, are over before the golfer could be shown beside them.</summary>
    const float MinCutInDistance = 5f;

    const float LongHit = 170f;
    const float LongIron = 111f;

    /// <summary>The kind to which a set belongs.</summary>
    public static IMPACTCAMERATYPE TypeOf(IMPACTCAMERASET set) => set switch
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
        int chance = random.Range(0, 100);
        if (shot.Club == eCLUB_GROUP.CG_PUTTER) return ChoosePutt(shot, chance, random);
        IMPACTCAMERASET wanted = shot.Zone == eIMPACT_ZONE.MISS || shot.RequestedCamera == IMPACTCAMERASET.COUNT
            ? IMPACTCAMERASET.NONE : shot.RequestedCamera;
        bool forApproach = TypeOf(wanted) == IMPACTCAMERATYPE.APPROACH;
        if (shot.Club == eCLUB_GROUP.CG_WEDGE && shot.DistanceToHole < ApproachDistance)
            return (forApproach ? wanted : IMPACTCAMERASET.APPROACH_A01 + chance / 25, false);
        return (shot.Direction switch
        {
            SHOTDIRECTION.SD_STOPCAMERA => IMPACTCAMERASET.PERFECT_A01,
            SHOTDIRECTION.SD_TRIPLESWING => IMPACTCAMERASET.PERFECT_A02,
            SHOTDIRECTION.SD_LOOKCHARACTER => IMPACTCAMERASET.LOOKCHARACTER_A01,
            _ => wanted == IMPACTCAMERASET.NONE || forApproach ? ChooseNormal(shot, chance, random) : wanted,
        }, false);
    }

    static (IMPACTCAMERASET, bool) ChoosePutt(in ShotViewContext shot, int chance, RandomSource random)
    {
        if (shot.IsAutoPutt) return (IMPACTCAMERASET.PUTT_B01, false);
        bool trembles = shot.IsPromisingLongPutt && shot.Hit > MinCutInDistance && random.Range(0, 100) < shot.CutInPercent;
        IMPACTCAMERASET set = shot.DistanceToHole switch
        {
            < 3f => IMPACTCAMERASET.PUTT_A01,
            < 5f => chance > 89 ? IMPACTCAMERASET.PUTT_A07 : IMPACTCAMERASET.PUTT_A01,
            _ when trembles => IMPACTCAMERASET.PUTT_A07 + random.Range(0, 2),
            < 10f => IMPACTCAMERASET.PUTT_A01 + random.Range(0, 5),
            _ => chance <= 32 ? IMPACTCAMERASET.PUTT_A03 : chance > 65 ? IMPACTCAMERASET.PUTT_A07 : IMPACTCAMERASET.PUTT_A04,
        };
        return (set, trembles && set is (IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08));
    }

    static IMPACTCAMERASET ChooseNormal(in ShotViewContext shot, int chance, RandomSource random)
    {
        const IMPACTCAMERASET Behind = IMPACTCAMERASET.NORMAL_A01, Aside = IMPACTCAMERASET.NORMAL_B03,
            OnTheBall = IMPACTCAMERASET.NORMAL_C01, Low = IMPACTCAMERASET.NORMAL_D03;

        bool isDrive = shot.FromTee && shot.Club <= eCLUB_GROUP.CG_WOODS;
        IMPACTCAMERASET set = shot.Zone switch
        {
            eIMPACT_ZONE.PERFECT => shot switch
            {
                { Hit: < LongHit } when isDrive => Low,
                _ when isDrive => chance switch { < 20 => Behind, < 70 => OnTheBall, _ => Low },
                { FromTee: true } => chance < 66 ? Aside : Low,
                { Club: eCLUB_GROUP.CG_WEDGE } => Aside,
                { Hit: < LongHit } => chance < 40 ? Aside : Low,
                _ => chance switch { < 20 => Aside, < 70 => OnTheBall, _ => Low },
            },
            < eIMPACT_ZONE.NORMAL => shot switch
            {
                { Hit: < LongHit } when isDrive => Behind,
                _ when isDrive => chance switch { < 20 => Behind, < 50 => Aside, < 90 => Low, _ => OnTheBall },
                { FromTee: true, Hit: < LongIron } => Behind,
                { FromTee: false, Club: eCLUB_GROUP.CG_WEDGE } => chance < 40 ? Behind : Aside,
                _ => chance switch { < 20 => Behind, < 50 => Aside, _ => Low },
            },
            _ => Behind,
        };
        return set is OnTheBall or Low ? set + random.Range(0, 2) : set; // each of them has a variant
    }
}
