namespace Plumefrolic;

/// <summary>
/// The campus: a world that can be dragged, with a sign above each place, and a button at the edge for each place where golfers work.
/// </summary>
public sealed class UITeamActivityMain : UIMenuBase
{
    const float FadeDuration = 0.2f;

    public TeamActivityWorldTouchController m_World;
    public UITeamActivityPlaceItem[] m_Signs;
    public UITeamActivityPlaceItem[] m_ShortCuts;

    protected override bool ShowsStage => false;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        FirstVisits.MarkVisited(FirstVisits.Campus);
        Campus.CheckAllUnlock();
        m_World.OnClickPlaceCallback -= OnClickPlace; // an open menu may be entered again
        m_World.OnClickPlaceCallback += OnClickPlace;
        foreach (UITeamActivityPlaceItem sign in m_Signs) sign.Show(m_World.GetPlaceObject(sign.m_Place));
        foreach (UITeamActivityPlaceItem shortCut in m_ShortCuts) shortCut.Show(null);
    }

    /// <summary>Opens the same place again when the player comes back from a helper's gear.</summary>
    public override void OnEnterAnimationFinishCallback(Metadata? metadata)
    {
        base.OnEnterAnimationFinishCallback(metadata);
        if (metadata.Get("placeType", eCAMPUS_PLACE.NONE) is not eCAMPUS_PLACE.NONE and var place) OnClickPlace(place);
    }

    public void OnClickPlace(eCAMPUS_PLACE place)
    {
        eUNLOCK_STATE state = Campus.GetUnlockStateForPlace(place);
        if (Campus.GetPlaceUnlockData(place)?.m_isActivity != true) OnClickPlaceNoActivity(place, state);
        else if (state == eUNLOCK_STATE.UNLOCKED) Windows.ShowPopupTeamActivityPlace(place);
        else Windows.ShowPopupTeamActivityPlaceUnlockInfo(place);
    }

    /// <summary>Explains how to open a place, or opens it. An open place leads to its own menu.</summary>
    public void OnClickPlaceNoActivity(eCAMPUS_PLACE place, eUNLOCK_STATE state)
    {
        if (state != eUNLOCK_STATE.UNLOCKED) Windows.ShowPopupTeamActivityPlaceUnlockInfo(place);
        else if (GetMenuMode(place) is not eMENU_MODE.DEFAULT and var menu) Windows.ChangeMenu(menu, fadeInOutDuration: FadeDuration);
    }

    static eMENU_MODE GetMenuMode(eCAMPUS_PLACE place) => place switch
    {
        eCAMPUS_PLACE.DOME => eMENU_MODE.TRIMODE_STAGE_MAIN,
        eCAMPUS_PLACE.LESSON => eMENU_MODE.TUTORIAL_TIP_MODE,
        eCAMPUS_PLACE.COURSE_PRACTICE => eMENU_MODE.TRAINING_MODE,
        eCAMPUS_PLACE.PHOTO => eMENU_MODE.CHARACTER_SCREENSHOT,
        eCAMPUS_PLACE.LEARNING => eMENU_MODE.LEARNING_MODE_MAIN,
        eCAMPUS_PLACE.WORKSHOP => eMENU_MODE.WORKSHOP,
        _ => eMENU_MODE.DEFAULT,
    };
}
