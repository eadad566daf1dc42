namespace Plumefrolic;

/// <summary>The scores that golfers of one strength make on the holes of a stage in automatic play.</summary>
public sealed class AutoPlayScoreTable
{
    [ExcelKey("STAGE_ID")] public uint m_stageId;
    [ExcelKey("COURSE")] public ushort[] m_scoreByHoleIndex = [];
}
