/*
 * Decides from which camera set a strike is seen. SetImpactCameraType lets a staged course skill
 * speak first, then a scripted set, and else asks ChooseSet, which weighs club, distance, skill
 * and a number from 0 to 99 and passes putts to ChoosePutt and ordinary strikes to ChooseNormal.
 * The set is the real decision and the type is derived from it, so the two must change together.
 * The phases and the flight read both, so the choice has to be made before they begin.
 */
namespace Plumefrolic;

/// <content>Chooses how a shot is seen, by club, distance and strike, and a little by chance.</content>
public sealed partial class CameraDirection
{
    /// <summary>Nearer to the hole than this, a wedge plays an approach.</summary>
    const float ApproachDistance = 50f;

    /// <summary>Shorter putts, in metres, are over before the golfer could be cut in.</summary>
    const float ShortestCutIn = 5f;

    /// <summary>
    /// Compared with the length of the hit, not with the way to the hole. A wood from the tee that
    /// stays below it gets no draw between the kinds of view.
    /// </summary>
    const float LongHit = 170f;
    const float LongIron = 111f;

    IMPACTCAMERATYPE m_eImpactCameraType;
    IMPACTCAMERASET m_eImpactCameraSet;

    /// <summary>
    /// The perfect strike is demanded of NORMAL_A01 alone, since &amp;&amp; binds before ||; the
    /// two D sets shake however the ball was struck.
    /// </summary>
    bool ShakesAtImpact => m_eImpactCameraSet is IMPACTCAMERASET.NORMAL_D03 or IMPACTCAMERASET.NORMAL_D05
        || m_eImpactCameraSet == IMPACTCAMERASET.NORMAL_A01 && Golfer?.GetImpactZone() == eIMPACT_ZONE.PERFECT;

    /// <summary>
    /// Relies on the order of the enum: the arms run from the highest block of sets down, and the
    /// first match wins. Tested the other way round, a PUTT set would already pass as APPROACH. A
    /// new set must be numbered within its own block.
    /// </summary>
    public static IMPACTCAMERATYPE GetImpactCameraTypeBySet(IMPACTCAMERASET set) => set switch
    {
        >= IMPACTCAMERASET.LOOKCHARACTER_A01 => IMPACTCAMERATYPE.LOOKCHARACTER,
        >= IMPACTCAMERASET.PERFECT_A01 => IMPACTCAMERATYPE.PERFECT,
        >= IMPACTCAMERASET.SKILL_D01_A01 => IMPACTCAMERATYPE.SKILL,
        >= IMPACTCAMERASET.PUTT_A01 => IMPACTCAMERATYPE.PUTT,
        >= IMPACTCAMERASET.APPROACH_A01 => IMPACTCAMERATYPE.APPROACH,
        _ => IMPACTCAMERATYPE.NORMAL,
    };

    void SetImpactCameraType()
    {
        if (Golfer is not { } golfer) return;
        m_bSplitDirectionUse = m_bSplitDirection = false;
        // A scripted set counts only strictly between NONE and COUNT, and the number is drawn only
        // if nothing above has decided.
        m_eImpactCameraSet = m_eCourseSkillDirection switch
        {
            COURSE.SKYCASTLE => IMPACTCAMERASET.NORMAL_B05,
            COURSE.LIONHILL => IMPACTCAMERASET.NORMAL_D06,
            _ when golfer.m_eCinemaImpactCameraSet is > IMPACTCAMERASET.NONE and < IMPACTCAMERASET.COUNT and var scripted => scripted,
            _ => ChooseSet(golfer, RandomSource.Shared.Range(0, 100)),
        };
        if (!IsCourseSkillStaged) golfer.m_eCinemaImpactCameraSet = IMPACTCAMERASET.NONE; // it was for this shot alone
        m_eImpactCameraType = GetImpactCameraTypeBySet(m_eImpactCameraSet);
        (preset, presetShown) = (FindPreset(golfer), false);
    }

    IMPACTCAMERASET ChooseSet(CPlayer golfer, int chance)
    {
        float distance = CUtil.GetDistXZ(golfer.m_sBallSourcePosition, CTerrain.Instance.GetHolePos());
        if (golfer.m_eClubGroup == eCLUB_GROUP.CG_PUTTER) return ChoosePutt(golfer, distance, chance);
        IMPACTCAMERASET wanted = SkillOf(golfer)?.m_eSkillCameraSet ?? IMPACTCAMERASET.NONE;
        // A missed strike forfeits the skill's picture, and COUNT is treated like NONE.
        if (golfer.GetImpactZone() == eIMPACT_ZONE.MISS || wanted == IMPACTCAMERASET.COUNT) wanted = IMPACTCAMERASET.NONE;
        bool forApproach = GetImpactCameraTypeBySet(wanted) == IMPACTCAMERATYPE.APPROACH;
        // Dividing 0 to 99 by 25 gives 0 to 3, so a chance of 60 yields APPROACH_A01 + 2. A
        // skill's set is kept here only if it is an approach itself.
        if (golfer.m_eClubGroup == eCLUB_GROUP.CG_WEDGE && distance < ApproachDistance)
            return forApproach ? wanted : IMPACTCAMERASET.APPROACH_A01 + chance / 25;
        // The shot direction outranks the skill. An approach set is refused, because only a wedge
        // near the hole may use one, and the strike is drawn as if it had no skill.
        return golfer.m_eShotDirection switch
        {
            SHOTDIRECTION.SD_STOPCAMERA => IMPACTCAMERASET.PERFECT_A01,
            SHOTDIRECTION.SD_TRIPLESWING => IMPACTCAMERASET.PERFECT_A02,
            SHOTDIRECTION.SD_LOOKCHARACTER => IMPACTCAMERASET.LOOKCHARACTER_A01,
            _ => wanted == IMPACTCAMERASET.NONE || forApproach ? ChooseNormal(golfer, chance) : wanted,
        };
    }

    /// <summary>The skill that the shot is told by, if it has one.</summary>
    static CSkill? SkillOf(CPlayer golfer) => golfer.GetCurSkillInfo(SKILLTYPE.SPECIAL) ?? golfer.GetCurSkillInfo(SKILLTYPE.NORMAL);

    IMPACTCAMERASET ChoosePutt(CPlayer golfer, float distance, int chance)
    {
        if (golfer.GetAutoPuttType() == AUTOPUTTTYPE.SHORTAUTO) return IMPACTCAMERASET.PUTT_B01;
        RandomSource random = RandomSource.Shared;
        // The roll against m_fSplitPercent stands last, so it is made only when all the other
        // conditions hold.
        bool trembles = golfer.m_eBallTerrainType == eTERRAIN_TYPE.GREEN && golfer.IsLongPutting() && golfer.GetHitDist() > ShortestCutIn
            && golfer.GetCurHoleScore() <= eSCORE.SCORE_PAR && random.Range(0, 100) < CEngine.Instance!.m_fSplitPercent;
        // The order of the arms matters: below 5 metres trembles is not asked, from there on it
        // goes before the distance. From 10 metres, 0 to 32 gives PUTT_A03, 33 to 65 PUTT_A04 and
        // 66 to 99 PUTT_A07.
        IMPACTCAMERASET set = distance switch
        {
            < 3f => IMPACTCAMERASET.PUTT_A01,
            < 5f => chance > 89 ? IMPACTCAMERASET.PUTT_A07 : IMPACTCAMERASET.PUTT_A01,
            _ when trembles => IMPACTCAMERASET.PUTT_A07 + random.Range(0, 2),
            < 10f => IMPACTCAMERASET.PUTT_A01 + random.Range(0, 5),
            _ => chance <= 32 ? IMPACTCAMERASET.PUTT_A03 : chance > 65 ? IMPACTCAMERASET.PUTT_A07 : IMPACTCAMERASET.PUTT_A04,
        };
        // A trembling putt from 4 metres is cut in with a chance of 95, which picked PUTT_A07, but
        // not with 50, which picked PUTT_A01. CutGolferIn uses up the flag later.
        m_bSplitDirectionUse = trembles && set is (IMPACTCAMERASET.PUTT_A07 or IMPACTCAMERASET.PUTT_A08);
        return set;
    }

    static IMPACTCAMERASET ChooseNormal(CPlayer golfer, int chance)
    {
        RandomSource random = RandomSource.Shared;
        IMPACTCAMERASET OnTheBall() => IMPACTCAMERASET.NORMAL_C01 + random.Range(0, 2);
        IMPACTCAMERASET Low() => IMPACTCAMERASET.NORMAL_D03 + random.Range(0, 2);
        const IMPACTCAMERASET Behind = IMPACTCAMERASET.NORMAL_A01, Aside = IMPACTCAMERASET.NORMAL_B03;

        eIMPACT_ZONE zone = golfer.GetImpactZone();
        // Lower zones are better strikes, so only those better than NORMAL go on to the draws.
        if (zone >= eIMPACT_ZONE.NORMAL) return Behind;
        bool perfect = zone == eIMPACT_ZONE.PERFECT;
        float hit = golfer.GetHitDist();
        if (golfer.IsTShot() && golfer.m_eClubGroup <= eCLUB_GROUP.CG_WOODS)
        {
            // At 200, for example, 0 to 19 gives Behind, 20 to 69 OnTheBall and 70 to 99 Low.
            if (perfect) return hit < LongHit || chance >= 70 ? Low() : chance <= 19 ? Behind : OnTheBall();
            // From LongHit on, 20 to 49 gives Aside, 50 to 89 Low and 90 to 99 OnTheBall.
            return hit < LongHit || chance <= 19 ? Behind : chance <= 49 ? Aside : chance >= 90 ? OnTheBall() : Low();
        }
        if (golfer.IsTShot())
        {
            if (perfect) return chance >= 66 ? Low() : Aside;
            return hit < LongIron || chance <= 19 ? Behind : chance >= 50 ? Low() : Aside;
        }
        if (golfer.m_eClubGroup == eCLUB_GROUP.CG_WEDGE) return perfect || chance > 39 ? Aside : Behind;
        if (!perfect) return chance <= 19 ? Behind : chance >= 50 ? Low() : Aside;
        if (hit < LongHit) return chance <= 39 ? Aside : Low();
        // A perfect long hit from elsewhere than the tee: 20 numbers for Aside, 50 for OnTheBall,
        // 30 for Low.
        return chance <= 19 ? Aside : chance >= 70 ? Low() : OnTheBall();
    }
}
