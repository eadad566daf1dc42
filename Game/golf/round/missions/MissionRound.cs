using Q4.GAME;

namespace Plumefrolic;

/// <summary>What the player has done in the round so far, as its missions count it.</summary>
/// <param name="playing">The hole in play up to its last stroke; null between two holes.</param>
public sealed class MissionRound(RoundingRecord round, Record? playing)
{
    public int Score => round.TotalScore;

    public float BirdPoints => round.TotalBirdPoint;

    public IReadOnlyList<Record> FinishedHoles => round.mRecords.HoleRecordsList;

    /// <summary>Putts show little of what most missions ask for.</summary>
    public int StrokesWithoutPutts => Sum(static hole => hole.mShotCount - hole.mPuttingCount);

    public int Sum(Func<Record, int> count) => FinishedHoles.Sum(count) + (playing is null ? 0 : count(playing));

    /// <summary>How many of the strokes, or what share of them.</summary>
    public int Progress(int count, bool isShare) => isShare ? Percent(count, StrokesWithoutPutts) : count;

    public static int Percent(int count, int all) => (int)MathF.Round(count * 100f / Math.Max(all, 1));
}
