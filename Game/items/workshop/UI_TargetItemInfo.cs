namespace Plumefrolic;

/// <summary>A required item, and how many of it the player has.</summary>
public sealed class UI_TargetItemInfo : Component
{
    public Image m_Icon;
    public Q4Text m_Name;
    public Q4Text m_Owned;
    public Q4Text m_Needed;
    public Color m_Enough;
    public Color m_Short;

    UIMiniTooltipLauncher Tooltip => field ??= Object.Get<UIMiniTooltipLauncher>()!;

    public void SetUI(Price need)
    {
        UIUtil.ShowItemIcon(need.Kind, need.Id, m_Icon);
        m_Name.text = CUtil.GetItemName(need.Kind, need.Id);
        m_Owned.text = CUtil.GetMoneyCommaString(need.Owned);
        m_Owned.Color = need.IsAffordable ? m_Enough : m_Short;
        m_Needed.text = $"/ {CUtil.GetMoneyCommaString(need.Count)}";
        CUtil.SetMiniTooltipLauncher(Tooltip, need.Kind, need.Id);
    }
}
