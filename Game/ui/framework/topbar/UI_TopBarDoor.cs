namespace Plumefrolic;

/// <summary>A button that leads to a menu or a popup. Where there is nothing to lead to, it stays away whatever the table says.</summary>
public sealed class UI_TopBarDoor : UI_TopBarItem
{
    public override bool IsActive { get => base.IsActive; set => base.IsActive = value && LeadsSomewhere; }

    bool LeadsSomewhere => Object.Get<UIPopupDoor>() is { } popup ? PopupDoors.Has(popup.m_Popup)
        : Object.Get<UIMenuDoor>() is { } menu && UIWindowManager.HasMenu(menu.m_Menu);
}
