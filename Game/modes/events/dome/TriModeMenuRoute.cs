using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

/// <summary>The menu of the weekly challenge. Whether it is open is only known after the server has sent the week.</summary>
sealed class TriModeMenuRoute() : CampusMenuRoute(eCAMPUS_PLACE.DOME, "UI_TryMode", [.. MenuRoutes.TeamRequests, GAME_REQ_TRI_MODE_INFO])
{
    protected override void RequestDataAndOpen(MenuChange change)
    {
        if (Dome.triModeControl.IsOver) Network.ForgetInformation(GAME_REQ_TRI_MODE_INFO);
        base.RequestDataAndOpen(change);
    }

    protected override void Open(MenuChange change)
    {
        if (Dome.IsOpened()) base.Open(change);
        else DenyEntryUntil(change, Dome.GetRemaintime());
    }
}
