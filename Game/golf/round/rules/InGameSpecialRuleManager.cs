namespace Plumefrolic;

/// <summary>The special rules of the stage that is played. None are in force yet.</summary>
public sealed class InGameSpecialRuleManager : Singleton<InGameSpecialRuleManager>
{
    /// <summary>What a rule makes everybody wear or use in place of their own item, or null.</summary>
    public int? GetItemTableID(eSPECIAL_RULE_CATEGORY category, eCHAR_TYPE character, ITEM_TYPE itemType) => null;
}
