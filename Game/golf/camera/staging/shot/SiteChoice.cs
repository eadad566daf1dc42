namespace Plumefrolic;

/// <summary>Chooses the place from which a ball's fall is watched.</summary>
static class SiteChoice
{
    const float LongHit = 110f;

    /// <summary>In how many of a hundred shots the usual places serve.</summary>
    const int UsualPercent = 90;

    public static BallDropCameraSite? Choose(ShotCamera shot, CPlayer golfer)
    {
        if (NamedSite(shot, golfer) is { } named) return named;
        if (shot.Type is IMPACTCAMERATYPE.APPROACH or IMPACTCAMERATYPE.PUTT) return null;
        RandomSource random = RandomSource.Shared;
        if (random.Range(0, 100) < UsualPercent)
            return BallDropCameraSite.All[golfer.GetHitDist() > LongHit ? BallDropCameraSite.Long : BallDropCameraSite.Short];
        bool high = golfer.IsTShot() && golfer.GetImpactZone() <= eIMPACT_ZONE.GOOD;
        int total = 0;
        foreach (BallDropCameraSite site in BallDropCameraSite.All) total += Weight(site);
        int drawn = total > 0 ? random.Range(0, total) : 0;
        foreach (BallDropCameraSite site in BallDropCameraSite.All)
            if ((drawn -= Weight(site)) < 0) return site;
        return null;

        int Weight(BallDropCameraSite site) =>
            site.Pivot == BALLDROPCAMERAXZPIVOT.HIGHEST && !high ? 0 : golfer.IsTShot() ? site.TeeWeight : site.Weight;
    }

    /// <summary>A course's skill, a test, a scripted shot or a skill may say from where the ball is watched.</summary>
    static BallDropCameraSite? NamedSite(ShotCamera shot, CPlayer golfer)
    {
        int site = shot.Takeover?.Course switch
        {
            COURSE.SKYCASTLE => BallDropCameraSite.SkyCastle,
            COURSE.LIONHILL => BallDropCameraSite.Long,
            _ when CEngine.Instance!.m_nBallDropCameraSelect is >= 0 and var selected => selected,
            _ when golfer.GetCinemaImpactBallDropCameraSite() is >= 0 and var scripted => scripted,
            _ when shot.Type is IMPACTCAMERATYPE.APPROACH or IMPACTCAMERATYPE.PUTT => -1,
            _ => SeenShot.SkillOf(golfer)?.m_nBallDropCamera ?? -1,
        };
        return site >= 0 && site < BallDropCameraSite.All.Length ? BallDropCameraSite.All[site] : null;
    }
}
