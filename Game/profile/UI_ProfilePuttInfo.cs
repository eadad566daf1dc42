namespace Plumefrolic;

/// <summary>How many putts of one length found the cup.</summary>
public sealed class UI_ProfilePuttInfo : Component
{
    public Q4Text m_Length;
    public Slider m_Share;
    public Q4Text m_Percent;

    public void Show(int step, int holed, int tried)
    {
        CUnitManager units = CUnitManager.Instance;
        float length = units.GetDistance(PlayerProfile.DIVIDE_PUTT_VALUE);
        string range = step == PlayerProfile.Steps - 1 ? $"{step * length:0}+" : $"{step * length:0}-{(step + 1) * length:0}";
        m_Length.text = $"{range} {units.GetDistanceUnitString()}";
        float share = tried > 0 ? (float)holed / tried : 0f;
        m_Share.SetQuietly(share);
        m_Percent.text = tried > 0 ? $"{100f * share:0}%" : "-";
    }
}
