namespace Plumefrolic;

/// <summary>The two sides of a match, side by side.</summary>
public sealed class UINameCardGroupMatch : UINameCardGroup<UINameCardMatch>
{
    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && Room.m_GameRuleType == eGAME_RULE.MATCH;
    }
}
