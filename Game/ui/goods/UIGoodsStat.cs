namespace Plumefrolic;

/// <summary>A stat of something to wear, beside that of what is worn now.</summary>
public sealed class UIGoodsStat : Component
{
    /// <summary>Fills the bar, as long as nothing is stronger.</summary>
    const int UsualMost = 350;

    public Slider m_New;
    public Slider m_Kept;
    public Q4Text m_Value;
    public Q4Text m_Gain;
    public Color m_Better;
    public Color m_Worse;

    /// <summary>All stats, in tenths of a point. They share one scale, so that the bars of strong gear can be compared, too.</summary>
    public static void ShowAll(IReadOnlyList<UIGoodsStat> rows, int[] values, int[] worn)
    {
        float most = Math.Max(UsualMost, Math.Max(values.Max(), worn.Max()));
        for (int i = 0; i < rows.Count; i++) rows[i].Show(values[i], worn[i], most);
    }

    void Show(int value, int worn, float most)
    {
        m_New.SetQuietly(Math.Max(value / most, 0f));
        m_Kept.SetQuietly(Math.Max(Math.Min(value, worn) / most, 0f));
        m_Value.text = GearWords.Points(value);
        m_Gain.text = GearWords.Change(value - worn);
        m_Gain.Color = value >= worn ? m_Better : m_Worse;
    }
}
