namespace Plumefrolic;

/// <summary>
/// The campus: a world to drag about in, with a sign over each place, and the places where golfers help once more at the edge.
/// </summary>
public sealed class UITeamActivityMain : UIMenuBase
{
    const float Fade = 0.2f;

    public TeamActivityWorldTouchController m_World;
    public UITeamActivityPlaceItem[] m_Signs;
    public UITeamActivityPlaceItem[] m_ShortCuts;

    protected override bool ShowsStage => false;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        FirstLooks.Take(FirstLooks.Campus);
        Campus.CheckAllUnlock();
        m_World.OnClickPlaceCallback -= OnClickPlace; // an open menu may be entered again
        m_World.OnClickPlaceCallback += OnClickPlace;
        foreach (UITeamActivityPlaceItem sign in m_Signs) sign.Show(m_World.GetPlaceObject(sign.m_Place));
        foreach (UITeamActivityPlaceItem shortCut in m_ShortCuts) shortCut.Show(null);
    }

    /// <summary>A player who comes back from the gear of a helper finds the place as it was.</summary>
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

    /// <summary>Tells how a place opens, or opens it; an open one leads to its own menu.</summary>
    public void OnClickPlaceNoActivity(eCAMPUS_PLACE place, eUNLOCK_STATE state)
    {
        if (state != eUNLOCK_STATE.UNLOCKED) Windows.ShowPopupTeamActivityPlaceUnlockInfo(place);
        else if (MenuOf(place) is not eMENU_MODE.DEFAULT and var menu) Windows.ChangeMenu(menu, fadeInOutDuration: Fade);
    }

    static eMENU_MODE MenuOf(eCAMPUS_PLACE place) => place switch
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
