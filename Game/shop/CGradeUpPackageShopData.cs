namespace Plumefrolic;

/// <summary>The reward of a package for reaching a grade in ranked matches.</summary>
public sealed class CGradeUpPackageShopData
{
    [ExcelKey("ID")] public int m_Id;
    [ExcelKey("GRADE")] public eMATCH_GRADE m_grade;
    [ExcelKey("OUT_TYPE")] public eITEM_TYPE m_rewardType;
    [ExcelKey("OUT_TYPE_ID")] public int m_itemId;
    [ExcelKey("OUT_NCOUNT")] public int m_rewardCount;
}
