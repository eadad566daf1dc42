namespace Plumefrolic;

/// <summary>The special rules of a round and how often they have applied, saved for a round that continues after a restart.</summary>
public sealed class InGameSpecialRuleLocalData
{
    public List<InGameSpecialRuleData> _specialRuleDatas = [];
}
