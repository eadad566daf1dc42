namespace Plumefrolic;

/// <summary>A small reward in a line of text: a picture and an amount. A tooltip describes it.</summary>
public sealed class UIPrize : Component
{
    public Image m_Icon;
    public Q4Text m_Count;

    UIMiniTooltipLauncher Tooltip => field ??= Object.Get<UIMiniTooltipLauncher>()!;

    /// <summary>Shows the rewards, and hides unused places.</summary>
    public static void ShowAll(UIPrize[] slots, IEnumerable<ITEM_INFO> rewards)
    {
        ITEM_INFO[] items = [.. rewards];
        for (int i = 0; i < slots.Length; i++)
        {
            slots[i].Object.Active = i < items.Length;
            if (i < items.Length) slots[i].Show((eITEM_TYPE)items[i].itemType, items[i].itemId, items[i].itemCount);
        }
    }

    public void Show(eITEM_TYPE type, int id, int count)
    {
        UIUtil.ShowItemIcon(type, id, m_Icon);
        m_Count.text = ItemManager.IsMoneyType(type) ? CUtil.GetMoneyCommaString(count) : $"x{count:N0}";
        CUtil.SetMiniTooltipLauncher(Tooltip, type, id);
    }
}
