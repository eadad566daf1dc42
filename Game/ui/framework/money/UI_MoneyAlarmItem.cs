namespace Plumefrolic;

/// <summary>Counts one kind of money on the panel that shows gains.</summary>
public sealed class UI_MoneyAlarmItem : Component
{
    public UI_TopBarItemControl.eTopbarItemType m_moneyType;
    public UIRect m_moneyIcon;
    public Q4Text m_moneyValue;

    long m_numberValue;

    public void SetValue(long value) => m_moneyValue.text = CUtil.GetMoneyCommaString(m_numberValue = value);

    public void AddValue(long value) => SetValue(m_numberValue + value);
}
