namespace Plumefrolic;

/// <summary>
/// The bar along the top of every menu outside of rounds. Its back button leads to the previous menu. The caller of a menu can set another
/// destination, or parameters for the menus from which it was opened.
/// </summary>
public sealed class UI_TopBar : Component
{
    public UIGlobalMenu m_GlobalMenu;
    public UI_Topbar_MoneyPopup m_ContentsMoneyPopup;
    public UI_Topbar_PayCashPopup m_PayCashPopup;

    eMENU_MODE customBackButtonMenu = eMENU_MODE.DEFAULT;
    Metadata? customBackButtonMenuMetadata;
    IReadOnlyList<eMENU_MODE> conditionalBackButtonMenu = [];
    Metadata? conditionalBackButtonMenuMetadata;
    UI_TopBarItemControl itemControl;

    /// <summary>Whether a screen handles the back button itself.</summary>
    public bool BackButtonLock { get; set; }

    protected override void OnCreated() => itemControl = Object.GetInChildren<UI_TopBarItemControl>(includeHidden: true)!;

    public void Show(eMENU_MODE barMode, UIRect parent)
    {
        BackButtonLock = false;
        Transform.SetParent(parent, keepWorld: false);
        Object.Rect.Fill();
        Transform.MoveToFront();
        Object.Active = itemControl.SetBarMode(barMode);
        m_GlobalMenu.Close(isAnimation: false);
        m_ContentsMoneyPopup.Hide();
        m_PayCashPopup.Hide();
    }

    public void SetCustomBackButtonMenu(eMENU_MODE menu, Metadata? metadata) =>
        (customBackButtonMenu, customBackButtonMenuMetadata) = (menu, metadata);

    public void ClearCustomBackButtonStack() => SetCustomBackButtonMenu(eMENU_MODE.DEFAULT, null);

    /// <param name="menus">The parameters are only passed if the back button leads to one of these.</param>
    public void SetConditionalBackButtonMenu(IReadOnlyList<eMENU_MODE> menus, Metadata? metadata) =>
        (conditionalBackButtonMenu, conditionalBackButtonMenuMetadata) = (menus, metadata);

    public void ClearConditionalBackButtonStack() => SetConditionalBackButtonMenu([], null);

    /// <summary>Lets the current menu handle the button first, as for the back key.</summary>
    public void OnClickBack()
    {
        if (Windows.CurrentMenuBase?.OnTouchBackButton() != false) BackButtonAction();
    }

    public void BackButtonAction()
    {
        if (customBackButtonMenu != eMENU_MODE.DEFAULT)
            Windows.ChangeMenu(customBackButtonMenu, customBackButtonMenuMetadata, isChangeFromCustomBackButtonMenu: true);
        else if (conditionalBackButtonMenu.Count > 0)
            Windows.UpperMenu(conditionalBackButtonMenu.Contains(Windows.BackButtonMenu) ? conditionalBackButtonMenuMetadata : null);
        else if (!BackButtonLock) Windows.UpperMenu(null);
    }

    /// <summary>The back key first closes anything that the bar has opened.</summary>
    /// <returns>Whether the key is still unhandled.</returns>
    public bool OnTouchBackButton()
    {
        if (m_ContentsMoneyPopup.Object.Active) m_ContentsMoneyPopup.Hide();
        else if (m_PayCashPopup.Object.Active) m_PayCashPopup.Hide();
        else if (m_GlobalMenu.IsActive) m_GlobalMenu.Close();
        else return true;
        return false;
    }

    public void OnClickCoin() => m_ContentsMoneyPopup.Object.Active = true;

    public void OnClickCash()
    {
        if (CEngine.IsJapanTimeZone()) m_PayCashPopup.Object.Active = true;
        else Windows.GoToMoney(eITEM_TYPE.CASH);
    }

    public void OnClickGlobalMenu() => m_GlobalMenu.IsActive = true;
}
