using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

sealed class TriModeDoor() : CampusDoor(eCAMPUS_PLACE.DOME, "UI_TryMode", [.. MenuDoors.WholeTeam, GAME_REQ_TRI_MODE_INFO])
{
    protected override bool MayEnter(MenuChange change)
    {
        if (!base.MayEnter(change)) return false;
        TriModeManager tri = TriModeManager.Instance;
        if (!IsUnlocked || tri.IsOpened()) return true;
        TellOpening(tri.GetRemaintime());
        return false;
    }
}
