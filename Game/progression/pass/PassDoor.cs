namespace Plumefrolic;

/// <summary>The entry to the season pass, which is closed between two seasons.</summary>
sealed class PassDoor() : MenuDoor("UI_BIRDIEPASS", MenuDoors.RewardsAndPackages)
{
    protected override bool MayEnter(MenuChange change)
    {
        if (!base.MayEnter(change)) return false;
        BirdiePassDataManager pass = Pass;
        if (pass.IsValidSeason()) return true;
        if (pass.IsCheckNextSeasonStart(Now)) StayOutUntil(change, pass.m_nextSeasonStartTime - Now);
        else StayOut(change, CTextData.GetText("OPEN_TIME_LEFT_05"));
        return false;
    }
}
