namespace Plumefrolic;

/// <summary>Five stats in a row, with their changes.</summary>
public sealed class UI_GearStatLine : Component
{
    public Q4Text[] m_Stats;
    public Q4Text[] m_Changes;
    public Color m_Better;
    public Color m_Worse;

    /// <param name="previousStats">The current stats; null if nothing changes.</param>
    public void Show(int[] stats, int[]? previousStats = null)
    {
        for (int i = 0; i < m_Stats.Length; i++)
        {
            int change = stats[i] - (previousStats ?? stats)[i];
            m_Stats[i].text = GearText.Points(stats[i]);
            m_Changes[i].text = GearText.Change(change);
            m_Changes[i].Color = change < 0 ? m_Worse : m_Better;
        }
    }
}
