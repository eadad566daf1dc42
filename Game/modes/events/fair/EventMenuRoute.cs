using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

/// <summary>The menus of a fair are open as long as the fair is.</summary>
sealed class EventMenuRoute(string template) : MenuRoute(template, [.. MenuRoutes.TeamRequests, GAME_REQ_EVENT_MODE_INFO])
{
    protected override bool CanEnter(MenuChange change)
    {
        if (change.IsShortCut)
        {
            RedirectToLobby(change.Menu); // the fair's card is in the lobby
            return false;
        }
        EventModeScheduleTable? fair = Fairs.GetScheduleTable(change.Menu); // newer content may no longer have it
        if (fair?.GetState(Now) is eEVENTMODE_STATE.OPEN or eEVENTMODE_STATE.CLOSE_READY)
        {
            Fairs.SetSelectedTable(fair);
            return true;
        }
        if (fair?.GetState(Now) == eEVENTMODE_STATE.OPEN_READY)
            DenyEntry(change, CTextData.GetTextFormat("EVENT_MODE_MESSAGE_9", fair.RemainTimeString(eTIME_FORMAT.MODE_COMMON)));
        else DenyEntry(change, static _ => { });
        return false;
    }
}
