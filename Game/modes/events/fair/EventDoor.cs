using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

/// <summary>The menus of a fair are open as long as the fair is.</summary>
sealed class EventDoor(string template) : MenuDoor(template, [.. MenuDoors.WholeTeam, GAME_REQ_EVENT_MODE_INFO])
{
    protected override bool MayEnter(MenuChange change)
    {
        if (change.IsShortCut)
        {
            Divert(eMENU_MODE.LOBBY, () => Windows.ShowPopupLobbyModeSelect(eLOBBY_GAMEMODE.COMPETITION, change.Menu)); // its button is there
            return false;
        }
        if (Fairs.GetScheduleTable(change.Menu) is not { } schedule) return false;
        eEVENTMODE_STATE state = schedule.GetState(Now);
        if (state is eEVENTMODE_STATE.OPEN or eEVENTMODE_STATE.CLOSE_READY)
        {
            Fairs.SetSelectedTable(schedule);
            return true;
        }
        StayOut(change, state == eEVENTMODE_STATE.OPEN_READY
            ? CTextData.GetTextFormat("EVENT_MODE_MESSAGE_9", schedule.RemainTimeString(eTIME_FORMAT.MODE_COMMON)) : CTextData.GetText("EVENT_MODE_MESSAGE_10"));
        return false;
    }
}
