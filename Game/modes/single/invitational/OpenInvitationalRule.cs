namespace Plumefrolic;

/// <summary>How a group of the open invitational plays.</summary>
public sealed class OpenInvitationalRule
{
    [ExcelKey("GROUP")] public byte groupId;
    [ExcelKey("GROUP_TEXT")] public string groupText = "";
    [ExcelKey("SPEND_LIMIT")] public byte spendCountLimitIndex;
}
