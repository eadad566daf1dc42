namespace Plumefrolic;

/// <summary>The scores of some of the league's own players on the holes of a stage.</summary>
public sealed class SingleLeagueAIScoreTable
{
    [ExcelKey("STAGE_ID")] public uint m_stageId;
    [ExcelKey("AI_INDEX_MIN")] public ushort m_aiIndexMin;
    [ExcelKey("AI_INDEX_MAX")] public ushort m_aiIndexMax;
    [ExcelKey("COURSE")] public ushort[] m_scoreByHoleIndex = [];
}
