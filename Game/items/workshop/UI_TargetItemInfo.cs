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

    public void SetUI(Price price)
    {
        UIUtil.ShowItemIcon(price.Kind, price.Id, m_Icon);
        m_Name.text = CUtil.GetItemName(price.Kind, price.Id);
        m_Owned.text = CUtil.GetMoneyCommaString(price.Owned);
        m_Owned.Color = price.IsAffordable ? m_Enough : m_Short;
        m_Needed.text = $"/ {CUtil.GetMoneyCommaString(price.Count)}";
        CUtil.SetMiniTooltipLauncher(Tooltip, price.Kind, price.Id);
    }
}
