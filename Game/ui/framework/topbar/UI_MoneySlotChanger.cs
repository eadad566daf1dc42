namespace Plumefrolic;

/// <summary>Shows the amount of the money that the current menu uses.</summary>
public sealed class UI_MoneySlotChanger : UI_MoneySlot
{
    public Image m_Icon;

    public override void SetBarMode(eMENU_MODE menuMode)
    {
        if (MenuTables.Instance.Topbars.Find(row => row.menuMode == menuMode) is not { } bar) return;
        m_Money = bar.SHOW_ITEM_TYPE;
        UIUtil.ShowItemIcon(m_Money, 0, m_Icon);
        base.SetBarMode(menuMode);
    }
}
