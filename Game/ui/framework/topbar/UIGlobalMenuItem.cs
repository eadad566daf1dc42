namespace Q4;

/// <summary>A button of the menu overview, for a menu or a popup.</summary>
public sealed class UIGlobalMenuItem : Component
{
    public Image m_Icon;
    public Q4Text text;

    /// <summary>Shown if the player is already in this menu.</summary>
    public SceneObject selectedObjectEffect;
    public SceneObject iconLock;
    public TickerView m_News;

    eMENU_MODE menuMode = eMENU_MODE.DEFAULT;
    ePOPUP_TYPE popupType = ePOPUP_TYPE.DEFAULT;

    public UIGlobalMenu globalMenu { get; set; }

    public void Show(GlobalMenuTableData menu)
    {
        (menuMode, popupType) = (menu.menuMode, ePOPUP_TYPE.DEFAULT);
        Object.Name = $"To{menuMode}";
        string[] places = menu.ticker.Split(' ');
        m_News.SetPath(places[0], places[1..]);
        Show(menu.iconName, menu.name);
    }

    internal void Show(ePOPUP_TYPE popup, PopupRoute route)
    {
        (menuMode, popupType) = (eMENU_MODE.DEFAULT, popup);
        Object.Name = $"To{popup}";
        m_News.SetPath(route.BadgePlace);
        Show(route.Icon, route.Name);
    }

    void Show(string icon, string name)
    {
        UIUtil.ChangeSprite("Icons/", icon, m_Icon);
        text.TextKey = name;
        UpdateState();
    }

    public void UpdateState()
    {
        bool isMenu = menuMode != eMENU_MODE.DEFAULT;
        selectedObjectEffect.Active = isMenu && Windows.CurrentMenu == menuMode;
        iconLock.Active = isMenu && !Windows.GetMenuOpenConditions(menuMode);
        m_News.Object.Active = !iconLock.Active; // the player can't open a locked menu
    }

    /// <summary>The list stays open if the menu is locked, and only a message explains how to unlock it.</summary>
    public void OnClickItem()
    {
        bool isCurrentMenu = Windows.CurrentMenu == menuMode;
        if (isCurrentMenu || !iconLock.Active) globalMenu.Close(isAnimation: isCurrentMenu);
        if (popupType != ePOPUP_TYPE.DEFAULT) Windows.ShowGlobalMenuPopup(popupType);
        else if (!isCurrentMenu) Windows.EnterMenu(menuMode);
    }
}
