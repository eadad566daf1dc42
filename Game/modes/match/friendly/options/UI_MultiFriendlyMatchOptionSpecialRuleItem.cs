namespace Plumefrolic;

/// <summary>A special rule that can be switched on. It tells more while it is held.</summary>
public sealed class UI_MultiFriendlyMatchOptionSpecialRuleItem : Component
{
    public Image m_Icon;
    public Q4Text m_Name;
    public Q4Toggle m_Toggle;
    public UIMiniTooltipLauncher m_ToolTip;

    Action<UI_MultiFriendlyMatchOptionSpecialRuleItem>? m_OnClickCallback;
    InGameSpecialRuleData? m_SpecialRuleData;

    protected override void OnCreated() => m_Toggle.Changed.Add(isOn =>
    {
        if (isOn) m_OnClickCallback?.Invoke(this);
    });

    /// <param name="group">Null for a rule that excludes no other.</param>
    public void Init(InGameSpecialRuleData rule, bool isOn, ToggleGroup? group,
        Action<UI_MultiFriendlyMatchOptionSpecialRuleItem> onClickCallback)
    {
        (m_SpecialRuleData, m_OnClickCallback) = (rule, onClickCallback);
        Object.Name = $"Rule{rule.indexID}";
        UIUtil.ChangeSprite("Icons/", rule.ruleIconName, m_Icon);
        m_Name.TextKey = rule.ruleName;
        m_ToolTip.tooltipUpdateText = rule.GetToolTip;
        m_Toggle.Group = group;
        SetSelect(isOn);
    }

    public void SetSelect(bool isOn) => m_Toggle.SetQuietly(isOn);

    public bool IsOn() => m_Toggle.IsOn;

    public int GetSpecialRuleID() => m_SpecialRuleData?.indexID ?? 0;

    public eROOM_MATTER Matter => FriendlyMatches.GetMatter(GetSpecialRuleID());
}
