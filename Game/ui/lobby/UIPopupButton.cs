namespace Plumefrolic;

/// <summary>Hides a button if its popup doesn't exist.</summary>
public sealed class UIPopupButton : Component
{
    public ePOPUP_TYPE m_Popup;

    protected override void OnCreated() => Object.Active = PopupRoutes.HasButton(m_Popup);

    public void OnClickPopup() => Windows.ShowGlobalMenuPopup(m_Popup);
}
