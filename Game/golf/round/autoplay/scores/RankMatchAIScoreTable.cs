namespace Plumefrolic;

/// <summary>Which scores opponents in matches make on a hole, by the section of the ladder.</summary>
public sealed class RankMatchAIScoreTable
{
    [ExcelKey("COURSE")] public uint m_holeId;
    [ExcelKey("LP_SECTION")] public ushort[] m_scoreIndexesByLP = [];
}
