namespace Plumefrolic;

/// <summary>A special rule that a room of friends may choose.</summary>
public sealed class FriendlyMatchMultiSpecialRuleData
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("GROUP")] public int group;
    [ExcelKey("BUTTON")] public eSPECIAL_RULE_SELECT_STATE buttonState;
    [ExcelKey("SPECIAL_RULE_ID")] public int specialRuleID;
    [ExcelKey("BUTTON_DEFAULT")] public bool useDefault;
    [ExcelKey("MATTER")] public eROOM_MATTER matter;
}
