namespace Plumefrolic;

/// <summary>The menu of the campus.</summary>
public sealed class UITeamActivityMain : UIMenuBase
{
    /// <summary>Tells how a place opens, or opens it.</summary>
    public void OnClickPlaceNoActivity(eCAMPUS_PLACE place, eUNLOCK_STATE state) { }
}
