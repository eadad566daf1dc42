namespace Plumefrolic;

/// <summary>What something brings, in a line: a small picture, and how many. Whoever rests on it is told what it is.</summary>
public sealed class UIPrize : Component
{
    public Image m_Icon;
    public Q4Text m_Count;

    UIMiniTooltipLauncher Tooltip => field ??= Object.Get<UIMiniTooltipLauncher>()!;

    public void Show(eITEM_TYPE type, int id, int count)
    {
        UIUtil.ShowItemIcon(type, id, m_Icon);
        m_Count.text = ItemManager.IsMoneyType(type) ? CUtil.GetMoneyCommaString(count) : $"x{count}";
        CUtil.SetMiniTooltipLauncher(Tooltip, type, id);
    }
}
