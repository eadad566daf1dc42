namespace Q4;

/// <summary>What shots are worth in the running round.</summary>
public sealed class InGameDataManager : Singleton<InGameDataManager>
{
    readonly Dictionary<int, ShotPoint> mShotResultInfo = [];

    readonly List<CupInGuide> dicCupInGuide = [];

    protected override void OnInstance()
    {
        dicCupInGuide.AddRange(BinaryParser.StartLoadData<CupInGuide>("CUPIN_GUIDE_data"));
        foreach (ShotPoint row in BinaryParser.StartLoadData<ShotPoint>("BIRDPOINT_TABLE_data")) mShotResultInfo.TryAdd(row.mId, row);
    }

    public float GetShotResultPoint(uint row, eSHOT_COMPENSATION kind) => mShotResultInfo.GetValueOrDefault((int)row)?.Of(kind) ?? 0f;

    /// <summary>The word for a putt that would give this score; one draw decides for all.</summary>
    public CupInGuide GetCupInGuideAsConditions(eSCORE score, float remainDistance)
    {
        int luck = RandomSource.Shared.Range(0, 100);
        return dicCupInGuide.Find(guide => guide.Fits(score, remainDistance, luck)) ?? CupInGuide.NULL;
    }
}
