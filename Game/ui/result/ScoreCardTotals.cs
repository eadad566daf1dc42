using Q4.GAME;

namespace Plumefrolic;

/// <summary>What a round was like so far. The one stroke of a play-off says nothing about fairways and greens.</summary>
/// <param name="FairwayPercent">Of the holes of par 4 and more, on how many the first stroke found the fairway.</param>
/// <param name="GreenPercent">On how many holes the green was reached with two putts to spare.</param>
public readonly record struct ScoreCardTotals(int FairwayPercent, int GreenPercent, int Putts, int PerfectShots)
{
    const int LeastParWithFairway = 4;

    public static ScoreCardTotals Of(IReadOnlyList<Record> holes)
    {
        int fairways = 0, hit = 0, whole = 0, greens = 0, putts = 0, perfects = 0;
        foreach (Record hole in holes)
        {
            if (HasFairway(hole)) fairways++;
            if (HasFairway(hole) && hole.mFairwayOn) hit++;
            if (IsWhole(hole)) whole++;
            if (IsWhole(hole) && hole.mParOn) greens++;
            putts += hole.mPuttingCount;
            perfects += hole.mPerfectCount;
        }
        return new ScoreCardTotals(Percent(hit, fairways), Percent(greens, whole), putts, perfects);
    }

    /// <summary>On short holes the first stroke goes to the green.</summary>
    public static bool HasFairway(Record hole) => hole.mPar >= LeastParWithFairway && IsWhole(hole);

    /// <summary>Whether it was played from the tee to the cup, and not only to break a tie.</summary>
    public static bool IsWhole(Record hole) => !CTerrain.Instance.mCurStage.IsExtraHole(hole.mHole);

    static int Percent(int part, int whole) => whole == 0 ? 0 : part * 100 / whole;
}
