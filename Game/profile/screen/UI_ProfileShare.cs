namespace Plumefrolic;

/// <summary>The share of shots from one distance that were holed.</summary>
public sealed class UI_ProfileShare : Component
{
    public Q4Text m_Length;
    public Slider m_Share;
    public Q4Text m_Percent;

    /// <summary>The same for putts along the guide line.</summary>
    public SceneObject m_Lined;
    public Slider m_LinedShare;
    public Q4Text m_LinedPercent;

    /// <param name="width">The width of a step in metres.</param>
    public void Show(int step, float width, int holed, int tried)
    {
        CUnitManager units = Units;
        float length = units.GetDistance(width);
        string range = step == PlayerProfile.Steps - 1 ? $"{step * length:0}+" : $"{step * length:0}-{(step + 1) * length:0}";
        m_Length.text = $"{range} {units.GetDistanceUnitString()}";
        Write(m_Share, m_Percent, holed, tried);
    }

    public void ShowLined(int holed, int tried)
    {
        m_Lined.Active = tried > 0;
        Write(m_LinedShare, m_LinedPercent, holed, tried);
    }

    static void Write(Slider bar, Q4Text percent, int holed, int tried)
    {
        bar.SetQuietly(tried > 0 ? Math.Min((float)holed / tried, 1f) : 0f);
        percent.text = GolfStatistics.Rate(holed, tried);
    }
}
