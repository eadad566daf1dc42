namespace Plumefrolic;

/// <summary>The place of a course on the map of the clan war.</summary>
public sealed class ClanWarMapInfoTable
{
    /// <summary>The number of the course's picture, which all stages on it share.</summary>
    [ExcelKey("COURSE_INFO")] public int m_CourseInfo;

    /// <summary>The flag at this place.</summary>
    [ExcelKey("MAP_INFO")] public int m_MapInfo;
}
