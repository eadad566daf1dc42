namespace Plumefrolic;

/// <summary>Shows how many of the gems were bought, and leads to the shop.</summary>
public sealed class UI_Topbar_PayCashPopup : Component
{
    public Q4Text m_PayCashText;
    public Q4Text m_FreeCashText;

    protected override void OnEnabled()
    {
        uint ownedCash = Account.GetMoneyByType(eITEM_TYPE.CASH, -1), paidCash = Math.Min(ownedCash, Account.GetPayCash());
        m_PayCashText.text = CUtil.GetMoneyCommaString(paidCash);
        m_FreeCashText.text = CUtil.GetMoneyCommaString(ownedCash - paidCash);
    }

    public void GoToCash()
    {
        Hide();
        Windows.GoToMoney(eITEM_TYPE.CASH);
    }

    public void Hide() => Object.Active = false;
}
