namespace Plumefrolic;

/// <summary>Makes a button that opens a popup be there only if the popup is.</summary>
public sealed class UIPopupDoor : Component
{
    public ePOPUP_TYPE m_Popup;

    protected override void OnCreated() => Object.Active = PopupDoors.Has(m_Popup);

    public void OnClickPopup() => Windows.ShowGlobalMenuPopup(m_Popup);
}
