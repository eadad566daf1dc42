namespace Plumefrolic;

/// <summary>The shop: boxes, packages, money, and items for everything that players earn.</summary>
public sealed class UI_GachaMode : UIMenuBase
{
    /// <summary>In the order of <see cref="GACHA_MENU_PANEL"/>, like their panels.</summary>
    public UITabs m_Tabs;
    public SceneObject[] m_PanelObjArray;

    /// <summary>Dims the stage when nobody stands there.</summary>
    public SceneObject m_Veil;

    public override Metadata Bookmark => new()
    {
        { "menuTab", $"{(GACHA_MENU_PANEL)m_Tabs.Current}" },
        { "TOGGLE", m_PanelObjArray[m_Tabs.Current].Get<UI_GachaItemPanel>()?.Selected ?? eITEM_TAB.NONE },
    };

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Login.CheckCareTime();
        Shop.RequestRotationGearBox();
        OpenDepartment(metadata);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Gacha.m_GachaType = eGACHA_POINT_TYPE.eGEAR_GACHA_POINT; // needed by its panels as soon as they appear
    }

    /// <param name="metadata">Can name a department as "menuTab", and one of its shelves as "TOGGLE".</param>
    public void OpenDepartment(Metadata? metadata)
    {
        Enum.TryParse(metadata.Get("menuTab", ""), ignoreCase: true, out GACHA_MENU_PANEL department);
        m_Tabs.Current = (int)department;
        m_Tabs.SetVisibleTabs(IsOpen);
        department = (GACHA_MENU_PANEL)m_Tabs.Current;
        ChangePanel((int)department);
        if (metadata.Get("TOGGLE", eITEM_TAB.NONE) is > eITEM_TAB.NONE and var shelf)
            m_PanelObjArray[(int)department].Get<UI_GachaItemPanel>()?.ToggleSelected(shelf);
    }

    static bool IsOpen(int department) => !Shop.IsBannedCountryMainTab((GACHA_MENU_PANEL)department)
        && (department != (int)GACHA_MENU_PANEL.EVENT || Shop.CheckSpecialShopTabOpen());

    public void OnClickPremiumShop() => Windows.ShowPremiumShop();

    public void OnClickStamps() => Windows.ShowPremiumMileagProgressPopup();

    /// <summary>Updates the tabs, because the market may open or close in the meantime.</summary>
    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        if (IsOpen(m_Tabs.Current)) m_Tabs.SetVisibleTabs(IsOpen);
        else OpenDepartment(metadata: null);
    }

    public override void SelectTab(string tab) => OpenDepartment(new Metadata { { "menuTab", tab } });

    public void ChangePanel(int department)
    {
        UIUtil.ShowOnly(m_PanelObjArray, department);
        m_Veil.Active = department == (int)GACHA_MENU_PANEL.CLASH_BOX;
        if (m_Veil.Active) LobbyStage.OpenEmpty();
        else LobbyStage.OpenRoom(Golfers.m_leaderCharacter, eMENU_MODE.GACHA);
    }
}
