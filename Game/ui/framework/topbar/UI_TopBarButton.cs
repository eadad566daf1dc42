namespace Plumefrolic;

/// <summary>A button that opens a menu or a popup. It is hidden if there is nothing to open, even if the table lists it.</summary>
public sealed class UI_TopBarButton : UI_TopBarItem
{
    /// <summary>DEFAULT for a button with a <see cref="UIPopupButton"/>.</summary>
    public eMENU_MODE m_Menu = eMENU_MODE.DEFAULT;

    public override bool IsActive { get => base.IsActive; set => base.IsActive = value && HasDestination; }

    bool HasDestination =>
        Object.Get<UIPopupButton>() is { } popup ? PopupRoutes.HasButton(popup.m_Popup) : UIWindowManager.HasMenu(m_Menu);

    public void OnClickMenu() => Windows.EnterMenu(m_Menu);
}
