namespace Plumefrolic;

/// <summary>Something that may lie in a box of the campus.</summary>
public sealed class TeamActivityRewardPopupIcon
{
    [ExcelKey("INDEX")] public int m_sort;
    [ExcelKey("IMG")] public string m_iconName = "";
}
