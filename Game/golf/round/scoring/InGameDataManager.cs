namespace Q4;

/// <summary>What shots are worth in the running round.</summary>
public sealed class InGameDataManager : Singleton<InGameDataManager>
{
    readonly Dictionary<int, ShotPoint> mShotResultInfo = [];

    protected override void OnInstance()
    {
        foreach (ShotPoint row in BinaryParser.StartLoadData<ShotPoint>("BIRDPOINT_TABLE_data")) mShotResultInfo.TryAdd(row.mId, row);
    }

    public float GetShotResultPoint(uint row, eSHOT_COMPENSATION kind) => mShotResultInfo.GetValueOrDefault((int)row)?.Of(kind) ?? 0f;
}
