namespace Plumefrolic;

/// <summary>The number of keys for a hole under par. A touch shows an explanation until the player touches something else.</summary>
public sealed class UICupInFlagInfo : Component
{
    public Q4Text m_Flags;
    public UITooltip m_Tooltip;

    protected override void OnCreated() => Object.GetOrAdd<UIDeselectHandler>().DeselectCallback = OnDeselectCupInFlag;

    public void Show(int cupInFlag) => m_Flags.text = $"+{cupInFlag}";

    public void OnClickCupInFlag()
    {
        if (m_Tooltip.IsShown)
        {
            m_Tooltip.StopShowTooltip();
            return;
        }
        m_Tooltip.m_tooltipText.text = CTextData.GetTextFormat("CUPIN_REWARD_DESC_01", m_Flags.text);
        m_Tooltip.ShowTooltip(Rect, inplaceLeft: true);
    }

    void OnDeselectCupInFlag() => m_Tooltip.StopShowTooltip();
}
