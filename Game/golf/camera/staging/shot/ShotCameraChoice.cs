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
        IMPACTCAMERASET wanted = shot.Zone == eIMPACT_ZONE.MISS || shot.Wanted == IMPACTCAMERASET.COUNT
            ? IMPACTCAMERASET.NONE : shot.Wanted;
        bool forApproach = TypeOf(wanted) == IMPACTCAMERATYPE.APPROACH;
        if (shot.Club == eCLUB_GROUP.CG_WEDGE && shot.ToHole < ApproachDistance)
            return (forApproach ? wanted : IMPACTCAMERASET.APPROACH_A01 + chance / 25, false);
        return (shot.Told switch
        {
            SHOTDIRECTION.SD_STOPCAMERA => IMPACTCAMERASET.PERFECT_A01,
            SHOTDIRECTION.SD_TRIPLESWING => IMPACTCAMERASET.PERFECT_A02,
            SHOTDIRECTION.SD_LOOKCHARACTER => IMPACTCAMERASET.LOOKCHARACTER_A01,
            _ => wanted == IMPACTCAMERASET.NONE || forApproach ? ChooseNormal(shot, chance, random) : wanted,
        }, false);
    }

    static (IMPACTCAMERASET, bool) ChoosePutt(in ShotViewContext shot, int chance, RandomSource random)
    {
        if (shot.PlaysItself) return (IMPACTCAMERASET.PUTT_B01, false);
        bool trembles = shot.RaisesHopes && shot.Hit > MinCutInDistance && random.Range(0, 100) < shot.CutInPercent;
        IMPACTCAMERASET set = shot.ToHole switch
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
        IMPACTCAMERASET OnTheBall() => IMPACTCAMERASET.NORMAL_C01 + random.Range(0, 2);
        IMPACTCAMERASET Low() => IMPACTCAMERASET.NORMAL_D03 + random.Range(0, 2);
        const IMPACTCAMERASET Behind = IMPACTCAMERASET.NORMAL_A01, Aside = IMPACTCAMERASET.NORMAL_B03;

        if (shot.Zone >= eIMPACT_ZONE.NORMAL) return Behind;
        bool perfect = shot.Zone == eIMPACT_ZONE.PERFECT;
        if (shot.FromTee && shot.Club <= eCLUB_GROUP.CG_WOODS)
        {
            if (perfect) return shot.Hit < LongHit || chance >= 70 ? Low() : chance <= 19 ? Behind : OnTheBall();
            return shot.Hit < LongHit || chance <= 19 ? Behind : chance <= 49 ? Aside : chance >= 90 ? OnTheBall() : Low();
        }
        if (shot.FromTee)
        {
            if (perfect) return chance >= 66 ? Low() : Aside;
            return shot.Hit < LongIron || chance <= 19 ? Behind : chance >= 50 ? Low() : Aside;
        }
        if (shot.Club == eCLUB_GROUP.CG_WEDGE) return perfect || chance > 39 ? Aside : Behind;
        if (!perfect) return chance <= 19 ? Behind : chance >= 50 ? Low() : Aside;
        if (shot.Hit < LongHit) return chance <= 39 ? Aside : Low();
        return chance <= 19 ? Aside : chance >= 70 ? Low() : OnTheBall();
    }
}
