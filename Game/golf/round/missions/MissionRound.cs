using Q4.GAME;

namespace Plumefrolic;

/// <summary>The player's results in the round so far, as its missions count them.</summary>
/// <param name="currentHole">The current hole up to its last stroke; null between two holes.</param>
public sealed class MissionRound(RoundingRecord round, Record? currentHole)
{
    public int Score => round.TotalScore;

    public float BirdPoints => round.TotalBirdPoint;

    public IReadOnlyList<Record> FinishedHoles => round.mRecords.HoleRecordsList;

    /// <summary>Putts don't matter for most missions.</summary>
    public int StrokesWithoutPutts => Sum(static hole => hole.mShotCount - hole.mPuttingCount);

    public int Sum(Func<Record, int> count) => FinishedHoles.Sum(count) + (currentHole is null ? 0 : count(currentHole));

    /// <summary>The number of strokes, or their percentage.</summary>
    public int Progress(int count, bool asPercentage) => asPercentage ? Percent(count, StrokesWithoutPutts) : count;

    public static int Percent(int count, int total) => (int)MathF.Round(count * 100f / Math.Max(total, 1));
}
