namespace Plumefrolic;

/// <summary>Formats the figures of golf records; a dash if there is no data.</summary>
static class GolfStatistics
{
    public const string NoData = "-";

    public static string FormatCount(long count) => count == 0 ? NoData : CUtil.GetMoneyCommaString(count);

    /// <summary>With the same precision as the comparison between players.</summary>
    public static string FormatDistance(float meters) => meters > 0f ? DistanceUnits.GetDistanceString(meters, "0.##") : NoData;

    static float? GetPercent(float part, float whole) => whole > 0f ? Math.Min(100f * part / whole, 100f) : null;

    static float? GetAverage(float sum, float count) => count > 0f ? sum / count : null;

    public static string FormatPercent(float part, float whole) =>
        GetPercent(part, whole) is { } percent ? $"{CUtil.ConvertProfileValueStyle($"{percent:N1}")}%" : NoData;

    /// <summary>The percentage of successful attempts; 0 if there were none.</summary>
    public static string FormatSuccessRate(int holed, int attempts) => FormatPercent(holed, Math.Max(attempts, 1));

    static string FormatAverage(float sum, float count) =>
        GetAverage(sum, count) is { } average ? CUtil.ConvertProfileValueStyle($"{average:N2}") : NoData;

    extension(GAME_RECORD game)
    {
        /// <summary>The name of the best result on a hole in any round; null if it was never par or better.</summary>
        public string? BestResultName => game switch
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
        int HoledOutCount => record.playholeCnt - record.holeoutXCnt;

        public float? FairwayHitRate => GetPercent(record.fairwayCnt, record.TshotCnt);

        public float? GreenInRegulationRate => GetPercent(record.paronCnt, record.playholeCnt);

        public string FairwaysText => FormatPercent(record.fairwayCnt, record.TshotCnt);

        public string GreensText => FormatPercent(record.paronCnt, record.playholeCnt);

        /// <summary>The average number of strokes over or under par on a hole.</summary>
        public string ToParText => FormatAverage(record.totalScore, record.HoledOutCount);

        public string PuttsText => FormatAverage(record.puttCnt, record.HoledOutCount);

        public string ToPinText =>
            record.ongreenCnt > 0 ? $"{record.ToPinTextWithoutUnit} {DistanceUnits.GetDistanceUnitString()}" : NoData;

        /// <summary>Without the unit, for fonts that only have capitals.</summary>
        public string ToPinTextWithoutUnit => FormatAverage(DistanceUnits.GetDistance(record.nearpinCnt), record.ongreenCnt);

        /// <summary>
        /// The figures for comparing players: strokes to par, fairways, greens, putts, and the distance to the pin. Higher is better.
        /// </summary>
        public float?[] ComparisonValues =>
        [
            -GetAverage(record.totalScore, record.HoledOutCount), record.FairwayHitRate, record.GreenInRegulationRate,
            -GetAverage(record.puttCnt, record.HoledOutCount), -GetAverage(DistanceUnits.GetDistance(record.nearpinCnt), record.ongreenCnt),
        ];

        /// <summary>The name of the best result on a hole.</summary>
        public string BestResultName =>
            record.playholeCnt == 0 || record.bestScore is < -3 or > 10 ? NoData : CUtil.GetScoreName(eSCORE.SCORE_PAR + record.bestScore);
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
