namespace Plumefrolic;

/// <summary>Chooses the place from which a ball's descent is watched.</summary>
static class SiteChoice
{
    const float LongHitDistance = 110f;

    /// <summary>The percentage of shots for which the usual places are used.</summary>
    const int DefaultPercent = 90;

    public static BALLDROPCAMERASITE Choose(ShotCamera shot, CPlayer golfer)
    {
        BALLDROPCAMERASITE fixedSite = GetFixedSite(shot, golfer);
        if (fixedSite != BALLDROPCAMERASITE.COUNT || shot.Type is IMPACTCAMERATYPE.APPROACH or IMPACTCAMERATYPE.PUTT) return fixedSite;
        if (RandomSource.Shared.Range(0, 100) < DefaultPercent)
            return golfer.GetHitDist() > LongHitDistance ? BALLDROPCAMERASITE.SITE_11 : BALLDROPCAMERASITE.SITE_12;
        bool allowHighest = golfer.IsTShot() && !golfer.IsCinemaState() && golfer.GetImpactZone() <= eIMPACT_ZONE.GOOD
            // from the golfer, the camera would arrive too early, and the ball would rush past out of sight
            && shot.Preset is { RidesOnBall: false }
            && !golfer.IsSkillUse(SKILL.WORMHOLE); // its ball reaches the highest point far behind the ring
        return ChooseByWeight(shot.Staging.ImpactBallDropCameraSite, golfer.IsTShot(), allowHighest,
            shot.Set == IMPACTCAMERASET.SKILL_D01_A01,
            RandomSource.Shared);
    }

    /// <summary>Draws a place by the weights.</summary>
    /// <param name="allowHighest">Includes places at the highest point of the flight.</param>
    /// <param name="hasRiddenOnBall">Whether the camera rode on the ball, which suits one place best.</param>
    internal static BALLDROPCAMERASITE ChooseByWeight(BallDropCameraSite[] sites, bool isTeeShot, bool allowHighest, bool hasRiddenOnBall,
        RandomSource random)
    {
        int totalWeight = 0;
        foreach (BallDropCameraSite site in sites) totalWeight += GetWeight(site);
        if (totalWeight == 0) return BALLDROPCAMERASITE.COUNT;
        int remainingWeight = random.Range(0, totalWeight);
        if (hasRiddenOnBall && remainingWeight < totalWeight / 2) return BALLDROPCAMERASITE.SITE_4;
        for (int i = 0; i < sites.Length; i++)
            if ((remainingWeight -= GetWeight(sites[i])) < 0) return (BALLDROPCAMERASITE)i;
        return BALLDROPCAMERASITE.COUNT;

        int GetWeight(BallDropCameraSite site) =>
            site.XzPivot == BALLDROPCAMERAXZPIVOT.HIGHEST && !allowHighest ? 0 : isTeeShot ? site.SiteProbabilityTeeShot
            : site.SiteProbabilityNormalShot;
    }

    /// <summary>The place that is fixed by a course skill, a test, a scripted shot or a skill.</summary>
    static BALLDROPCAMERASITE GetFixedSite(ShotCamera shot, CPlayer golfer)
    {
        int site = shot.Takeover?.Course switch
        {
            COURSE.SKYCASTLE => (int)BALLDROPCAMERASITE.SITE_13,
            COURSE.LIONHILL => (int)BALLDROPCAMERASITE.SITE_11,
            _ when GameEngine.m_nBallDropCameraSelect is >= 0 and var selected => selected,
            _ when golfer.Cinema.GetCinemaImpactBallDropCameraSite() is >= 0 and var scripted => scripted,
            _ when shot.Type is IMPACTCAMERATYPE.APPROACH or IMPACTCAMERATYPE.PUTT => -1,
            _ => ShotViewContext.GetStagedSkill(golfer)?.m_nBallDropCamera ?? -1,
        };
        return site is >= 0 and < (int)BALLDROPCAMERASITE.COUNT ? (BALLDROPCAMERASITE)site : BALLDROPCAMERASITE.COUNT;
    }
}
