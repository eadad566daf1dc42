namespace Plumefrolic;

/// <summary>Which scores golfers of one strength make on the holes of a stage when they play alone.</summary>
public sealed class AutoPlayScoreTable
{
    [ExcelKey("STAGE_ID")] public uint m_stageId;
    [ExcelKey("COURSE")] public ushort[] m_scoreByHoleIndex = [];
}
