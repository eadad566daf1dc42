namespace Plumefrolic;

/// <summary>A part of the top bar that some menus show.</summary>
public class UI_TopBarItem : Component
{
    public UI_TopBarItemControl.eTopbarItemType eItemType = UI_TopBarItemControl.eTopbarItemType.MAX;

    public virtual bool IsActive { get => Object.Active; set => Object.Active = value; }

    public virtual void SetBarMode(eMENU_MODE menuMode) { }
}
