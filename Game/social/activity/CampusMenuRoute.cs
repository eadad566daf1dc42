namespace Plumefrolic;

/// <summary>
/// A menu at a place of the campus. A shortcut to a locked place leads to the campus instead, which explains how to open it.
/// </summary>
class CampusMenuRoute(eCAMPUS_PLACE place, string template, params IReadOnlyList<eSERVER_GAME_REQ> requests)
    : MenuRoute(template, requests)
{
    static eUNLOCK_STATE GetUnlockState(eCAMPUS_PLACE place) => Campus.GetUnlockStateForPlace(place);

    protected bool IsUnlocked => GetUnlockState(place) == eUNLOCK_STATE.UNLOCKED;

    protected override bool CanEnter(MenuChange change)
    {
        if (!base.CanEnter(change)) return false;
        if (!change.IsShortCut || IsUnlocked) return true;
        eUNLOCK_STATE state = GetUnlockState(place);
        Redirect(eMENU_MODE.TEAM_ACTIVITY_MAIN, () => Windows.GetMenu<UITeamActivityMain>()?.OnClickPlaceNoActivity(place, state));
        return false;
    }
}
