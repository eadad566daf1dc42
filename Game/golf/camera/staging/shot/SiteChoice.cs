namespace Plumefrolic;

/// <summary>Chooses the place from which a ball's descent is watched.</summary>
static class SiteChoice
{
    const float LongHit = 110f;

    /// <summary>The percentage of shots for which the usual places are used.</summary>
    const int DefaultPercent = 90;

    public static BALLDROPCAMERASITE Choose(ShotCamera shot, CPlayer golfer)
    {
        BALLDROPCAMERASITE named = NamedSite(shot, golfer);
        if (named != BALLDROPCAMERASITE.COUNT || shot.Type is IMPACTCAMERATYPE.APPROACH or IMPACTCAMERATYPE.PUTT) return named;
        if (RandomSource.Shared.Range(0, 100) < DefaultPercent)
            return golfer.GetHitDist() > LongHit ? BALLDROPCAMERASITE.SITE_11 : BALLDROPCAMERASITE.SITE_12;
        bool high = golfer.IsTShot() && !golfer.IsCinemaState() && golfer.GetImpactZone() <= eIMPACT_ZONE.GOOD
            // from the golfer, the camera would arrive too early, and the ball would rush past out of sight
            && shot.Prepared is { RidesOnBall: false }
            && !golfer.IsSkillUse(SKILL.WORMHOLE); // its ball reaches the highest point far behind the ring
        return Draw(shot.Staging.ImpactBallDropCameraSite, golfer.IsTShot(), high, shot.Set == IMPACTCAMERASET.SKILL_D01_A01,
            RandomSource.Shared);
    }

    /// <summary>Draws a place by the weights.</summary>
    /// <param name="high">Includes places at the highest point of the flight.</param>
    /// <param name="rode">Whether the camera rode on the ball, which suits one place best.</param>
    internal static BALLDROPCAMERASITE Draw(BallDropCameraSite[] sites, bool tee, bool high, bool rode, RandomSource random)
    {
        int total = 0;
        foreach (BallDropCameraSite site in sites) total += Weight(site);
        if (total == 0) return BALLDROPCAMERASITE.COUNT;
        int drawn = random.Range(0, total);
        if (rode && drawn < total / 2) return BALLDROPCAMERASITE.SITE_4;
        for (int i = 0; i < sites.Length; i++)
            if ((drawn -= Weight(sites[i])) < 0) return (BALLDROPCAMERASITE)i;
        return BALLDROPCAMERASITE.COUNT;

        int Weight(BallDropCameraSite site) =>
            site.XzPivot == BALLDROPCAMERAXZPIVOT.HIGHEST && !high ? 0 : tee ? site.SiteProbabilityTeeShot : site.SiteProbabilityNormalShot;
    }

    /// <summary>The place that is fixed by a course skill, a test, a scripted shot or a skill.</summary>
    static BALLDROPCAMERASITE NamedSite(ShotCamera shot, CPlayer golfer)
    {
        int site = shot.Takeover?.Course switch
        {
            COURSE.SKYCASTLE => (int)BALLDROPCAMERASITE.SITE_13,
            COURSE.LIONHILL => (int)BALLDROPCAMERASITE.SITE_11,
            _ when CEngine.Instance!.m_nBallDropCameraSelect is >= 0 and var selected => selected,
            _ when golfer.Cinema.GetCinemaImpactBallDropCameraSite() is >= 0 and var scripted => scripted,
            _ when shot.Type is IMPACTCAMERATYPE.APPROACH or IMPACTCAMERATYPE.PUTT => -1,
            _ => ShotViewContext.SkillOf(golfer)?.m_nBallDropCamera ?? -1,
        };
        return site is >= 0 and < (int)BALLDROPCAMERASITE.COUNT ? (BALLDROPCAMERASITE)site : BALLDROPCAMERASITE.COUNT;
    }
}
