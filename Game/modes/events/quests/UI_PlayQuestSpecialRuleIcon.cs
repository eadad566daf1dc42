namespace Q4;

/// <summary>A special rule as an icon, which tells more when it is held. In a round it also counts what is left of it,
/// or how far it has grown.</summary>
public sealed class UI_PlayQuestSpecialRuleIcon : Component
{
    public Image ruleIconImage;
    public Q4Text m_Name;
    [Optional] public Q4Text? m_Description;
    public UIMiniTooltipLauncher ruleToolTip;

    /// <summary>Shown if the rule belongs to an event.</summary>
    [Optional] public SceneObject? m_EventMark;
    [Optional] public Q4Text? specialRuleSubInfoText;

    InGameSpecialRuleData? data;
    SecondTicker ticker;

    public void SetData(InGameSpecialRuleData rule)
    {
        data = rule;
        UIUtil.ChangeSprite("Icons/", rule.ruleIconName, ruleIconImage);
        m_Name.TextKey = rule.ruleName;
        m_Description?.text = rule.Description;
        m_EventMark?.Active = rule.isEventRule;
        ruleToolTip.tooltipUpdateText = rule.GetToolTip;
        OnRefresh();
    }

    protected override void OnEnabled() => OnRefresh();

    /// <summary>Shots may change the counter while the icon is visible.</summary>
    protected override void OnFrame()
    {
        if (specialRuleSubInfoText is not null && ticker.HasTicked()) OnRefresh();
    }

    public void OnRefresh()
    {
        if (specialRuleSubInfoText is not { } label) return;
        (int? count, Color color) = data is { } rule && CPlayerManager.MyPlayerInstance() is { } golfer ? GetCounter(rule, golfer)
            : default;
        label.Object.Active = count is not null;
        if (count is null) return;
        label.text = $"{count}";
        label.Color = color;
    }

    /// <summary>The rule's counter; null for a rule without one.</summary>
    static (int? Count, Color Color) GetCounter(InGameSpecialRuleData rule, CPlayer golfer) => rule.ruleType switch
    {
        eSPECIAL_RULE_CATEGORY.LIMIT_SPIN_SHOT => GetRemainingUses(SkillLimits.CountSpinShots(golfer, rule)),
        eSPECIAL_RULE_CATEGORY.LIMITED_USE_FIELD_SKILL => GetRemainingUses(Math.Max(rule.ruleInfoCount - rule.Uses, 0)),
        eSPECIAL_RULE_CATEGORY.SPIN_PERFECTSHOTZONE or eSPECIAL_RULE_CATEGORY.SPIN_BAR_SPEED or eSPECIAL_RULE_CATEGORY.SPIN_ALL_STAT =>
            (rule.SpinShots, rule.IsFullGrown ? pvColor.Orange : Color.White),
        >= eSPECIAL_RULE_CATEGORY.POWER and <= eSPECIAL_RULE_CATEGORY.ALL_STAT
            when rule.conditionType is >= SPECIAL_RULE_CONDITION.COSTUME_GRADE and <= SPECIAL_RULE_CONDITION.GEAR_ID =>
                (rule.CheckCondition(golfer.mCharType), Color.White),
        eSPECIAL_RULE_CATEGORY.UNDERPAR_ALL_STAT => (golfer.Stats.GetStrokesUnderPar(), Color.White),
        _ => default,
    };

    static (int? Count, Color Color) GetRemainingUses(int count) => (count, count > 0 ? Color.White : pvColor.SmoothRed2);
}
