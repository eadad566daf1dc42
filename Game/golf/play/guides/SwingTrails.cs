namespace Plumefrolic;

/// <summary>What a good swing leaves in the air: an arc that was drawn for its club, or a fan that follows the club.</summary>
static class SwingTrails
{
    /// <param name="isCast">A special skill has its own light, which hides the arcs of some golfers.</param>
    /// <param name="isUsual">Only the fan follows a swing that is told at more length.</param>
    public static void Begin(CPlayer golfer, bool isCast, bool isUsual)
    {
        eIMPACT_ZONE zone = golfer.GetImpactZone();
        if (zone > eIMPACT_ZONE.NICE || golfer.IsPutting()) return;
        if (!isUsual || !CEngine.Instance!.m_bUseNewSwingTrail) CSwingTrail.Instance?.Begin(golfer, zone);
        else if (golfer.m_eClubGroup <= eCLUB_GROUP.CG_IRON && !(isCast && golfer.mCharType is eCHAR_TYPE.D01 or eCHAR_TYPE.D03))
            SwingTrailEffect.Instance?.Enable(golfer, zone);
    }

    public static void End()
    {
        CSwingTrail.Instance?.End();
        SwingTrailEffect.Instance?.Disable();
    }
}
