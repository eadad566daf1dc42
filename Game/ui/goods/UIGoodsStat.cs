namespace Plumefrolic;

/// <summary>A stat of something to wear, beside that of what is worn now.</summary>
public sealed class UIGoodsStat : Component
{
    /// <summary>Fills the bar.</summary>
    const float Most = 350f;

    public Slider m_New;
    public Slider m_Kept;
    public Q4Text m_Value;
    public Q4Text m_Gain;
    public Color m_Better;
    public Color m_Worse;

    /// <summary>Both in tenths of a point.</summary>
    public void Show(int value, int worn)
    {
        m_New.SetQuietly(Math.Clamp(value / Most, 0f, 1f));
        m_Kept.SetQuietly(Math.Clamp(Math.Min(value, worn) / Most, 0f, 1f));
        m_Value.text = GearWords.Points(value);
        m_Gain.text = GearWords.Change(value - worn);
        m_Gain.Color = value >= worn ? m_Better : m_Worse;
    }
}
