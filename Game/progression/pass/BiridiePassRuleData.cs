using System.Globalization;

namespace Plumefrolic;

/// <summary>A season of the pass: its dates, its tables and its levels.</summary>
public sealed class BiridiePassRuleData
{
    [ExcelKey("m_id")] public int m_id;
    [ExcelKey("m_startDay")] public string m_startDay = "";
    [ExcelKey("m_endDay")] public string m_endDay = "";
    [ExcelKey("m_missionTableSeasonId")] public int m_missionTableSeasonId;
    [ExcelKey("m_rewardTableSeasonId")] public int m_rewardTableSeasonId;

    /// <summary>The offer that sells the pass.</summary>
    [ExcelKey("m_shopTableId")] public int m_shopTableId;

    [ExcelKey("m_levelJumpCostType")] public eITEM_TYPE m_levelJumpCostType;
    [ExcelKey("m_levelJumpCostCount")] public int m_levelJumpCostCount;
    [ExcelKey("m_levelMax")] public int m_levelMax;

    /// <summary>The points at which each level begins.</summary>
    [ExcelKey("m_levelEXP")] public int[] m_levelEXP = [];

    public Price LevelJump => new(m_levelJumpCostType, 0, m_levelJumpCostCount);

    public DateTime StartDateTime => field == default ? field = ParseDate(m_startDay) : field;

    public DateTime EndDateTime => field == default ? field = ParseDate(m_endDay) : field;

    internal static DateTime ParseDate(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, out DateTime date) ? date : DateTime.MinValue;

    public int CalcSeasonLevel(int points) => Math.Max(Array.FindLastIndex(m_levelEXP, firstPoint => firstPoint <= points) + 1, 1);

    /// <returns>The level, the points within it, and the points that it needs; 0 of 1 at the top level.</returns>
    public (int Level, int PointsInLevel, int PointsNeeded) CalcLevelInfo(int points)
    {
        int level = CalcSeasonLevel(points);
        return level >= m_levelMax ? (level, 0, 1) : (level, points - m_levelEXP[level - 1], m_levelEXP[level] - m_levelEXP[level - 1]);
    }
}
