namespace Plumefrolic;

/// <summary>The scores of match opponents on a hole, by section of the ladder.</summary>
public sealed class RankMatchAIScoreTable
{
    [ExcelKey("COURSE")] public uint m_holeId;
    [ExcelKey("LP_SECTION")] public ushort[] m_scoreIndexesByLP = [];
}
