namespace Plumefrolic;

/// <summary>What a package pays when the player reaches a grade of the match.</summary>
public sealed class CGradeUpPackageShopData
{
    [ExcelKey("ID")] public int m_Id;
    [ExcelKey("GRADE")] public eMATCH_GRADE m_grade;
    [ExcelKey("OUT_TYPE")] public eITEM_TYPE m_rewardType;
    [ExcelKey("OUT_TYPE_ID")] public int m_itemId;
    [ExcelKey("OUT_NCOUNT")] public int m_rewardCount;
}
