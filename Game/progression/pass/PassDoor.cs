namespace Plumefrolic;

/// <summary>Between two seasons there is nothing to see.</summary>
sealed class PassDoor() : MenuDoor("UI_BIRDIEPASS", MenuDoors.RewardsAndPackages)
{
    protected override bool MayEnter(MenuChange change)
    {
        BirdiePassDataManager pass = Pass;
        if (pass.IsValidSeason()) return true;
        if (pass.IsCheckNextSeasonStart(Now)) TellOpening(pass.m_nextSeasonStartTime - Now);
        else Windows.ShowInstancePopup("OPEN_TIME_LEFT_05");
        return false;
    }
}
