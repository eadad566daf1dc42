namespace Plumefrolic;

/// <summary>A set that an event's boxes contain more of.</summary>
public sealed class CGachaEventItemGroup
{
    [ExcelKey("GROUP")] public int m_groupId;
    [ExcelKey("GEAR_SET_GROUP_ID")] public int m_gearSetGroupId;
    [ExcelKey("COSTUME_BOOK_GROUP_ID")] public int m_costumeBookGroupId;
}
