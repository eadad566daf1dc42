namespace Q4;

/// <summary>
/// Where everything stands that matters for a hole's strokes, for who plays it without its scene. The file has the order of the fields.
/// </summary>
public sealed class CourseCollisionData
{
    /// <summary>The cups that the hole may have.</summary>
    public List<CollistionData> m_HolePosition = [];

    /// <summary>The tees in their order.</summary>
    public List<CollistionData> m_TeePosition = [];

    /// <summary>Things of the course that stand elsewhere on this day.</summary>
    public List<CollistionData> m_CollistionPosition = [];

    /// <summary>The points of the lines to aim along, each named after its line, with a comma, and its own number.</summary>
    public List<CollistionData> m_SimulationLinePosition = [];

    /// <summary>A line that no stroke may cross.</summary>
    public List<CollistionData> m_Street_wall = [];
}
