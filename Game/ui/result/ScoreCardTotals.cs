using Q4.GAME;

namespace Plumefrolic;

/// <summary>The statistics of a round so far. Holes of a play-off don't count for fairways and greens.</summary>
/// <param name="FairwayPercent">The share of holes with a par of at least 4 on which the first stroke reached the fairway.</param>
/// <param name="GreenPercent">The share of holes with a green in regulation, which leaves two putts for par.</param>
public readonly record struct ScoreCardTotals(int FairwayPercent, int GreenPercent, int Putts, int PerfectShots)
{
    const int MinParWithFairway = 4;

    public static ScoreCardTotals Compute(IReadOnlyList<Record> holes)
    {
        int fairways = 0, fairwayHits = 0, regularHoles = 0, greensInRegulation = 0, putts = 0, perfects = 0;
        foreach (Record hole in holes)
        {
            if (HasFairway(hole)) fairways++;
            if (HasFairway(hole) && hole.mFairwayOn) fairwayHits++;
            if (IsRegularHole(hole)) regularHoles++;
            if (IsRegularHole(hole) && hole.mParOn) greensInRegulation++;
            putts += hole.mPuttingCount;
            perfects += hole.mPerfectCount;
        }
        return new ScoreCardTotals(GetPercentage(fairwayHits, fairways), GetPercentage(greensInRegulation, regularHoles), putts, perfects);
    }

    /// <summary>On short holes, the first stroke is aimed at the green.</summary>
    public static bool HasFairway(Record hole) => hole.mPar >= MinParWithFairway && IsRegularHole(hole);

    /// <summary>Whether the hole was played completely, not as part of a play-off.</summary>
    public static bool IsRegularHole(Record hole) => !Terrain.mCurStage.IsExtraHole(hole.mHole);

    static int GetPercentage(int part, int whole) => whole == 0 ? 0 : part * 100 / whole;
}
