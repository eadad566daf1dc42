namespace Q4;

/// <summary>A special rule as an icon, which tells more when it is held. In a round it also counts what is left of it,
/// or how far it has grown.</summary>
public sealed class UI_PlayQuestSpecialRuleIcon : Component
{
    public Image ruleIconImage;
    public Q4Text m_Name;
    [Optional] public Q4Text? m_Description;
    public UIMiniTooltipLauncher ruleToolTip;
    [Optional] public Q4Text? specialRuleSubInfoText;

    InGameSpecialRuleData? data;

    public void SetData(InGameSpecialRuleData rule)
    {
        data = rule;
        UIUtil.ChangeSprite("Icons/", rule.ruleIconName, ruleIconImage);
        m_Name.TextKey = rule.ruleName;
        m_Description?.text = rule.Description;
        ruleToolTip.tooltipUpdateText = rule.GetToolTip;
        OnRefresh();
    }

    protected override void OnEnabled() => OnRefresh();

    public void OnRefresh()
    {
        if (specialRuleSubInfoText is not { } label) return;
        int? count = CPlayerManager.MyPlayerInstance() is not { } golfer ? null : data switch
        {
            { ruleType: eSPECIAL_RULE_CATEGORY.LIMIT_SPIN_SHOT or eSPECIAL_RULE_CATEGORY.LIMITED_USE_FIELD_SKILL } rule =>
                Math.Max(rule.ruleInfoCount - rule.Uses, 0),
            {
                ruleType: eSPECIAL_RULE_CATEGORY.SPIN_PERFECTSHOTZONE or eSPECIAL_RULE_CATEGORY.SPIN_BAR_SPEED
                or eSPECIAL_RULE_CATEGORY.SPIN_ALL_STAT
            } rule => Math.Min(rule.Uses, 5),
            { ruleType: eSPECIAL_RULE_CATEGORY.UNDERPAR_ALL_STAT } => golfer.GetStrokesUnderPar(),
            _ => null,
        };
        label.Object.Active = count is not null;
        label.text = $"{count}";
    }
}
