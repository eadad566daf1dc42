namespace Plumefrolic;

/// <summary>The current value of a stat, and the highest that it can reach.</summary>
public sealed class UISingleGearStat : Component
{
    public Slider m_Now;
    public Slider m_After;
    public Q4Text m_Number;
    public Q4Text m_Gain;

    /// <param name="currentStats">In tenths, as all stats.</param>
    public static void Show(UISingleGearStat[] rows, int[] currentStats, int[] maxStats)
    {
        float highestStat = Math.Max(maxStats.Max(), 1);
        for (int i = 0; i < rows.Length; i++)
        {
            (rows[i].m_Now.Value, rows[i].m_After.Value) = (currentStats[i] / highestStat, maxStats[i] / highestStat);
            int points = currentStats[i] / CharacterStats.Point, gain = maxStats[i] / CharacterStats.Point - points;
            rows[i].m_Number.text = $"{points}";
            rows[i].m_Gain.text = gain > 0 ? $"+{gain}" : "";
        }
    }
}
