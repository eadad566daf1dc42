namespace Plumefrolic;

/// <summary>Shows the amount of one kind of money, and explains its use. Hidden for guests, who have none.</summary>
public class UI_MoneySlot : UI_TopBarItem
{
    public eITEM_TYPE m_Money;
    public Q4Text m_Value;
    public UIMiniTooltipLauncher m_Tooltip;

    public override bool IsActive { get => base.IsActive; set => base.IsActive = value && Login.teamName != ""; }

    public override void SetBarMode(eMENU_MODE menuMode) => CUtil.SetMiniTooltipLauncher(m_Tooltip, m_Money, 0);

    public void OnClickMoney()
    {
        if (m_Money == eITEM_TYPE.CUPIN_KEY) Windows.GoToShelf(GACHA_MENU_PANEL.MONEY, eITEM_TAB.PRODUCT_KEY);
        else if (m_Money == eITEM_TYPE.CASH) Windows.Topbar?.OnClickCash();
        else Windows.GoToMoney(m_Money);
    }

    public void Refresh() =>
        m_Value.text = CUtil.GetMoneyCommaString((int)Account.GetMaxCheckMoney(m_Money));
}
