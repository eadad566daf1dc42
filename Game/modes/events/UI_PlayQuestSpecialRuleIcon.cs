namespace Q4;

/// <summary>A special rule as an icon, which tells more when it is held.</summary>
public sealed class UI_PlayQuestSpecialRuleIcon : Component
{
    public Image ruleIconImage;
    public Q4Text m_Name;
    public UIMiniTooltipLauncher ruleToolTip;

    public void SetData(InGameSpecialRuleData rule)
    {
        UIUtil.ChangeSprite("Icons/", rule.ruleIconName, ruleIconImage);
        m_Name.TextKey = rule.ruleName;
        ruleToolTip.tooltipUpdateText = () => CTextData.GetText(rule.ruleDescription);
    }
}
