namespace Plumefrolic;

/// <summary>Makes a button that leads to a menu be there only if the menu is, and shows whether it is open.</summary>
public sealed class UIMenuDoor : Component
{
    public eMENU_MODE m_Menu;

    [Optional] public SceneObject? m_Lock;

    protected override void OnCreated() => Object.Active = UIWindowManager.HasMenu(m_Menu);

    protected override void OnEnabled() => RefreshLock();

    public void RefreshLock() => m_Lock?.Active = !UIWindowManager.Instance!.GetMenuOpenConditions(m_Menu);
}
