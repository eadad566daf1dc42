namespace Plumefrolic;

/// <summary>The light trail of a good swing: a prepared arc for the club, or a fan that follows it.</summary>
static class SwingTrails
{
    /// <param name="isSkillCast">Whether a special skill is cast, whose light replaces the arcs of some golfers.</param>
    /// <param name="isNormalSwing">Whether the swing is played normally. Swings that are staged at length always have the fan.</param>
    public static void Begin(CPlayer golfer, bool isSkillCast, bool isNormalSwing)
    {
        eIMPACT_ZONE zone = golfer.GetImpactZone();
        if (zone > eIMPACT_ZONE.NICE || golfer.IsPutting()) return;
        if (!isNormalSwing || !GameEngine.m_bUseNewSwingTrail) CSwingTrail.Instance?.Begin(golfer, zone);
        else if (golfer.m_eClubGroup <= eCLUB_GROUP.CG_IRON && !(isSkillCast && golfer.mCharType is eCHAR_TYPE.D01 or eCHAR_TYPE.D03))
            SwingTrailEffect.Instance?.Enable(golfer, zone);
    }

    public static void End()
    {
        CSwingTrail.Instance?.End();
        SwingTrailEffect.Instance?.Disable();
    }
}
