namespace Plumefrolic;

/// <summary>The shop's counter, which opens above any menu: money, tickets and the day's offers.</summary>
public sealed class UI_CashShop : UIPopupBase
{
    /// <summary>In the order of <see cref="SHOP_MENU_PANEL"/>, like their panels.</summary>
    public UITabs m_ToggleArrayParrent;

    public Q4Text m_textOwned;

    /// <param name="metadata">Can name a shelf as "SHOP_MENU_PANEL".</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ChangePanel(metadata.Get("SHOP_MENU_PANEL", SHOP_MENU_PANEL.PACKAGE_MENU));
        ShowOwned();
    }

    public void ChangePanel(SHOP_MENU_PANEL panel) => m_ToggleArrayParrent.Current = (int)panel;

    void ShowOwned() =>
        m_textOwned.text = CTextData.GetTextFormat("COUNTER_YOU_HAVE", GetBalanceText(eITEM_TYPE.GOLD), GetBalanceText(eITEM_TYPE.CASH));

    static string GetBalanceText(eITEM_TYPE money) =>
        CUtil.GetMoneyCommaString(Account.GetMoneyByType(money, 0));

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        ShowOwned();
    }
}
