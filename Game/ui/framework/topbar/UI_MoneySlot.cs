namespace Plumefrolic;

/// <summary>Counts one kind of money. Guests have none, so they don't see it.</summary>
public sealed class UI_MoneySlot : UI_TopBarItem
{
    public Q4Text m_Value;

    public override bool IsActive { get => base.IsActive; set => base.IsActive = value && LoginData.Instance.teamName != ""; }

    public override void SetValue(int value) => m_Value.text = CUtil.GetMoneyCommaString(value);
}
