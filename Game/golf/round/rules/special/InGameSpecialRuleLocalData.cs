namespace Plumefrolic;

/// <summary>The special rules of a round and how often they have counted, for a round that goes on after the program has ended.</summary>
public sealed class InGameSpecialRuleLocalData
{
    public List<InGameSpecialRuleData> _specialRuleDatas = [];
}
