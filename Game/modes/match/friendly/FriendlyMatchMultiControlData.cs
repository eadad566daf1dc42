namespace Plumefrolic;

/// <summary>The limits of a room for several friends.</summary>
public sealed class FriendlyMatchMultiControlData
{
    [ExcelKey("MAX_USER")] public int maxUser = 4;
    [ExcelKey("MAX_SPECIAL_RULE")] public int maxSpecialRuleCount = 3;
}
