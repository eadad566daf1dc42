namespace Plumefrolic;

/// <summary>The entry to the season pass, which is closed between two seasons.</summary>
sealed class PassMenuRoute() : MenuRoute("UI_BIRDIEPASS", MenuRoutes.RewardAndPackageRequests)
{
    protected override bool CanEnter(MenuChange change)
    {
        if (!base.CanEnter(change)) return false;
        BirdiePassDataManager pass = Pass;
        if (pass.IsValidSeason()) return true;
        if (pass.IsCheckNextSeasonStart(Now)) DenyEntryUntil(change, pass.m_nextSeasonStartTime - Now);
        else DenyEntry(change, CTextData.GetText("OPEN_TIME_LEFT_05"));
        return false;
    }
}
