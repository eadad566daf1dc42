namespace Plumefrolic;

/// <summary>
/// A menu at a place of the campus. A shortcut to a locked place leads to the campus instead, which explains how to open it.
/// </summary>
class CampusMenuRoute(eCAMPUS_PLACE place, string template, params IReadOnlyList<eSERVER_GAME_REQ> questions)
    : MenuRoute(template, questions)
{
    static eUNLOCK_STATE StateOf(eCAMPUS_PLACE place) => Campus.GetUnlockStateForPlace(place);

    protected bool IsUnlocked => StateOf(place) == eUNLOCK_STATE.UNLOCKED;

    protected override bool MayEnter(MenuChange change)
    {
        if (!base.MayEnter(change)) return false;
        if (!change.IsShortCut || IsUnlocked) return true;
        eUNLOCK_STATE state = StateOf(place);
        Redirect(eMENU_MODE.TEAM_ACTIVITY_MAIN, () => Windows.GetMenu<UITeamActivityMain>()?.OnClickPlaceNoActivity(place, state));
        return false;
    }
}
