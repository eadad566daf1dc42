namespace Plumefrolic;

/// <summary>One setting of the round, with an icon.</summary>
public sealed class UI_MultiFriendlyMatchRoomOptionCellView : Component
{
    public Image RuleIcon;
    public Q4Text m_Text;
    public UIMiniTooltipLauncher RuleToolTip;

    public void SetData(RoomOptionItem item)
    {
        UIUtil.ChangeSprite("Icons/", item.Icon, RuleIcon);
        m_Text.text = item.Text;
        RuleToolTip.tooltipUpdateText = item.Tip;
    }
}
