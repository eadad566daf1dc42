namespace Plumefrolic;

/// <summary>An item that a box of the campus may contain.</summary>
public sealed class TeamActivityRewardPopupIcon
{
    [ExcelKey("INDEX")] public int m_sort;
    [ExcelKey("IMG")] public string m_iconName = "";
}
