namespace Plumefrolic;

/// <summary>How many shots of one length found the cup.</summary>
public sealed class UI_ProfileShare : Component
{
    public Q4Text m_Length;
    public Slider m_Share;
    public Q4Text m_Percent;

    /// <param name="width">Of a step, in metres.</param>
    public void Show(int step, float width, int holed, int tried)
    {
        CUnitManager units = Units;
        float length = units.GetDistance(width);
        string range = step == PlayerProfile.Steps - 1 ? $"{step * length:0}+" : $"{step * length:0}-{(step + 1) * length:0}";
        m_Length.text = $"{range} {units.GetDistanceUnitString()}";
        m_Share.SetQuietly(tried > 0 ? Math.Min((float)holed / tried, 1f) : 0f);
        m_Percent.text = GolfFigures.Percent(holed, tried);
    }
}
