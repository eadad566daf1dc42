namespace Q4;

/// <summary>All stages.</summary>
public sealed class CStageData : Singleton<CStageData>
{
    const uint FirstTrainingStage = 200001;
    const uint LastTrainingStage = 299999;

    readonly Dictionary<uint, CStage> m_sStageDictionary = [];
    readonly Dictionary<uint, uint> m_sTrainingStageActDic = [];

    public IReadOnlyDictionary<uint, CStage> sStageDictionary => m_sStageDictionary;

    /// <summary>The training stages, by the id of their first hole.</summary>
    public IReadOnlyDictionary<uint, uint> TrainingStageActDic => m_sTrainingStageActDic;

    protected override void OnInstance()
    {
        foreach (CStage stage in BinaryParser.StartLoadData<CStage>("STAGE_TABLE_data", autoArray: true))
        {
            if (!m_sStageDictionary.TryAdd(stage.mID, stage)) continue;
            stage.Init();
            if (stage.mID is >= FirstTrainingStage and <= LastTrainingStage && stage.mCourseID_Array.Length > 0)
                m_sTrainingStageActDic.TryAdd(stage.mCourseID_Array[0], stage.mID);
        }
    }

    public CStage? GetStage(uint id) => m_sStageDictionary.GetValueOrDefault(id);
}
