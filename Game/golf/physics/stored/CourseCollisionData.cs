namespace Q4;

/// <summary>The objects of a hole that matter for its shots, for use without its scene. The fields have the order of the file.</summary>
public sealed class CourseCollisionData
{
    /// <summary>The possible cups.</summary>
    public List<CollistionData> m_HolePosition = [];

    /// <summary>The tees in their order.</summary>
    public List<CollistionData> m_TeePosition = [];

    /// <summary>Objects of the course that have been moved for this day.</summary>
    public List<CollistionData> m_CollistionPosition = [];

    /// <summary>The points of the lines to aim along. Each name consists of the line's name, a comma and the point's number.</summary>
    public List<CollistionData> m_SimulationLinePosition = [];

    /// <summary>A line that no shot may cross.</summary>
    public List<CollistionData> m_Street_wall = [];
}
