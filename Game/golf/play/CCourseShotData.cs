namespace Plumefrolic;

/// <summary>The effect of each lie on shots. <see cref="CCourseTraceData"/> has the bounce and roll.</summary>
public sealed class CCourseShotData : Singleton<CCourseShotData>
{
    readonly Dictionary<eTERRAIN_TYPE, CCourseShot> m_sCourseShotDictionary = [];

    protected override void OnInstance()
    {
        foreach (CCourseShot row in BinaryParser.StartLoadData<CCourseShot>("COURSESHOT_TABLE_data"))
            if (m_sCourseShotDictionary.TryAdd(row.eTerrainType, row)) row.FillZones();
    }

    /// <summary>A lie without its own row plays like the fairway.</summary>
    public CCourseShot GetCourseShotAtTerrainType(eTERRAIN_TYPE type) =>
        m_sCourseShotDictionary.TryGetValue(type, out CCourseShot? row) ? row : m_sCourseShotDictionary[eTERRAIN_TYPE.FAIRWAY];
}
