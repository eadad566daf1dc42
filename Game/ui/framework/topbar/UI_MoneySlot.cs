namespace Plumefrolic;

/// <summary>Counts one kind of money.</summary>
public sealed class UI_MoneySlot : UI_TopBarItem
{
    public Q4Text m_Value;

    public override void SetValue(int value) => m_Value.text = CUtil.GetMoneyCommaString(value);
}
