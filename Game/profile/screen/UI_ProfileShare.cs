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

    /// <param name="stepWidth">The width of a step in metres.</param>
    public void Show(int step, float stepWidth, int holed, int attempts)
    {
        CUnitManager units = DistanceUnits;
        float stepLength = units.GetDistance(stepWidth);
        string range = step == PlayerProfile.StepCount - 1 ? $"{step * stepLength:0}+"
            : $"{step * stepLength:0}-{(step + 1) * stepLength:0}";
        m_Length.text = $"{range} {units.GetDistanceUnitString()}";
        ShowRate(m_Share, m_Percent, holed, attempts);
    }

    public void ShowGuidedPutts(int holed, int attempts)
    {
        m_Lined.Active = attempts > 0;
        ShowRate(m_LinedShare, m_LinedPercent, holed, attempts);
    }

    static void ShowRate(Slider bar, Q4Text label, int holed, int attempts)
    {
        bar.SetQuietly(attempts > 0 ? Math.Min((float)holed / attempts, 1f) : 0f);
        label.text = GolfStatistics.FormatSuccessRate(holed, attempts);
    }
}
