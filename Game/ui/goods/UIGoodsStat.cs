namespace Plumefrolic;

/// <summary>A stat of a wearable item, compared with the current item.</summary>
public sealed class UIGoodsStat : Component
{
    /// <summary>The value that fills the bar, unless an item is stronger.</summary>
    const int DefaultMax = 350;

    public Slider m_New;
    public Slider m_Kept;
    public Q4Text m_Value;
    public Q4Text m_Gain;
    public Color m_Better;
    public Color m_Worse;

    /// <summary>Shows all stats, in tenths of a point. They share one scale, so that the bars stay comparable.</summary>
    public static void ShowAll(IReadOnlyList<UIGoodsStat> rows, int[] values, int[] wornValues)
    {
        float max = Math.Max(DefaultMax, Math.Max(values.Max(), wornValues.Max()));
        for (int i = 0; i < rows.Count; i++) rows[i].Show(values[i], wornValues[i], max);
    }

    void Show(int value, int wornValue, float max)
    {
        m_New.SetQuietly(Math.Max(value / max, 0f));
        m_Kept.SetQuietly(Math.Max(Math.Min(value, wornValue) / max, 0f));
        m_Value.text = GearText.Points(value);
        m_Gain.text = GearText.Change(value - wornValue);
        m_Gain.Color = value >= wornValue ? m_Better : m_Worse;
    }
}
