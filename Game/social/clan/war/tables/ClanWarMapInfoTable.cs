namespace Plumefrolic;

/// <summary>Where a course lies on the map of the war.</summary>
public sealed class ClanWarMapInfoTable
{
    /// <summary>The number of the course's picture, which all stages on it share.</summary>
    [ExcelKey("COURSE_INFO")] public int m_CourseInfo;

    /// <summary>The flag that stands there.</summary>
    [ExcelKey("MAP_INFO")] public int m_MapInfo;
}
