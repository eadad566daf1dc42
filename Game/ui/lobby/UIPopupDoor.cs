namespace Plumefrolic;

/// <summary>Makes a button that opens a popup be there only if the popup is.</summary>
public sealed class UIPopupDoor : Component
{
    public ePOPUP_TYPE m_Popup;

    /// <summary>Guests get nothing that they could keep.</summary>
    protected override void OnCreated() => Object.Active = PopupDoors.All.ContainsKey(m_Popup) && Login.teamName != "";

    public void OnClickPopup() => Windows.ShowGlobalMenuPopup(m_Popup);
}
