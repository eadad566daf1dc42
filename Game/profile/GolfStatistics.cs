namespace Plumefrolic;

/// <summary>Formats the figures of golf records; a dash if there is no data.</summary>
static class GolfStatistics
{
    public const string Nothing = "-";

    public static string Count(long count) => count == 0 ? Nothing : CUtil.GetMoneyCommaString(count);

    /// <summary>With the same precision as the comparison between players.</summary>
    public static string Distance(float meters) => meters > 0f ? Units.GetDistanceString(meters, "0.##") : Nothing;

    static float? Share(float part, float whole) => whole > 0f ? Math.Min(100f * part / whole, 100f) : null;

    static float? Mean(float sum, float count) => count > 0f ? sum / count : null;

    public static string Percent(float part, float whole) =>
        Share(part, whole) is { } fraction ? $"{CUtil.ConvertProfileValueStyle($"{fraction:N1}")}%" : Nothing;

    /// <summary>The percentage of successful attempts; 0 if there were none.</summary>
    public static string Rate(int holed, int tried) => Percent(holed, Math.Max(tried, 1));

    static string Average(float sum, float count) => Mean(sum, count) is { } mean ? CUtil.ConvertProfileValueStyle($"{mean:N2}") : Nothing;

    extension(GAME_RECORD game)
    {
        /// <summary>The name of the best result on a hole in any round; null if it was never par or better.</summary>
        public string? BestHole => game switch
        {
            { holeinoneCnt: > 0 } => CUtil.GetScoreName(eSCORE.SCORE_HOLEINONE),
            { albatrossCnt: > 0 } => CUtil.GetScoreName(eSCORE.SCORE_ALBATROSS),
            { eagleCnt: > 0 } => CUtil.GetScoreName(eSCORE.SCORE_EAGLE),
            { birdieCnt: > 0 } => CUtil.GetScoreName(eSCORE.SCORE_BIRDIE),
            { parCnt: > 0 } => CUtil.GetScoreName(eSCORE.SCORE_PAR),
            _ => null,
        };
    }

    extension(COURSE_RECORD record)
    {
        int HoledOut => record.playholeCnt - record.holeoutXCnt;

        public float? FairwayHitRate => Share(record.fairwayCnt, record.TshotCnt);

        public float? GreenInRegulationRate => Share(record.paronCnt, record.playholeCnt);

        public string Fairways => Percent(record.fairwayCnt, record.TshotCnt);

        public string Greens => Percent(record.paronCnt, record.playholeCnt);

        /// <summary>The average number of strokes over or under par on a hole.</summary>
        public string ToPar => Average(record.totalScore, record.HoledOut);

        public string Putts => Average(record.puttCnt, record.HoledOut);

        public string ToPin => record.ongreenCnt > 0 ? $"{record.ToPinWithoutUnit} {Units.GetDistanceUnitString()}" : Nothing;

        /// <summary>Without the unit, for fonts that only have capitals.</summary>
        public string ToPinWithoutUnit => Average(Units.GetDistance(record.nearpinCnt), record.ongreenCnt);

        /// <summary>
        /// The figures for comparing players: strokes to par, fairways, greens, putts, and the distance to the pin. Higher is better.
        /// </summary>
        public float?[] ComparisonValues =>
        [
            -Mean(record.totalScore, record.HoledOut), record.FairwayHitRate, record.GreenInRegulationRate,
            -Mean(record.puttCnt, record.HoledOut), -Mean(Units.GetDistance(record.nearpinCnt), record.ongreenCnt),
        ];

        /// <summary>The name of the best result on a hole.</summary>
        public string BestHole =>
            record.playholeCnt == 0 || record.bestScore is < -3 or > 10 ? Nothing : CUtil.GetScoreName(eSCORE.SCORE_PAR + record.bestScore);
    }

    /// <summary>The sum of several courses' records.</summary>
    public static COURSE_RECORD Sum(IEnumerable<COURSE_RECORD> records)
    {
        var sum = new COURSE_RECORD { bestScore = int.MaxValue };
        foreach (COURSE_RECORD record in records.Where(static record => record.playholeCnt > 0))
        {
            sum.totalScore += record.totalScore;
            sum.playholeCnt += record.playholeCnt;
            sum.holeoutXCnt += record.holeoutXCnt;
            sum.puttCnt += record.puttCnt;
            sum.TshotCnt += record.TshotCnt;
            sum.paronCnt += record.paronCnt;
            sum.fairwayCnt += record.fairwayCnt;
            sum.nearpinCnt += record.nearpinCnt;
            sum.ongreenCnt += record.ongreenCnt;
            sum.chipInSuccessCnt += record.chipInSuccessCnt;
            sum.bestScore = Math.Min(sum.bestScore, record.bestScore);
        }
        return sum;
    }
}
