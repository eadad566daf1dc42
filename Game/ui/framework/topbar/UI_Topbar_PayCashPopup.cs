namespace Plumefrolic;

/// <summary>Shows how many of the gems were bought, and leads to the shop.</summary>
public sealed class UI_Topbar_PayCashPopup : Component
{
    public Q4Text m_PayCashText;
    public Q4Text m_FreeCashText;

    protected override void OnEnabled()
    {
        CAccountLevelData.ACCOUNTINFO purse = CAccountLevelData.Instance.AccountInfo;
        uint cash = purse.GetMoneyByType(eITEM_TYPE.CASH, -1), paid = Math.Min(cash, purse.GetPayCash());
        m_PayCashText.text = CUtil.GetMoneyCommaString(paid);
        m_FreeCashText.text = CUtil.GetMoneyCommaString(cash - paid);
    }

    public void GoToCash()
    {
        Hide();
        Windows.GoToMoney(eITEM_TYPE.CASH);
    }

    public void Hide() => Object.Active = false;
}
