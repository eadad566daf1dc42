namespace Plumefrolic;

/// <summary>How often a golfer or a caddie wins.</summary>
/// <param name="Icon">A full path.</param>
/// <param name="Percent">From 0 to 100.</param>
public sealed record TeamWinRate(string Icon, string NameKey, float Percent, int Rank);

/// <summary>One of those who win most.</summary>
public sealed class UITeamMatchSeasonWinRateItem : InfinityCell<TeamWinRate>
{
    public Lettering m_rankText;
    public Image m_mainImage;
    public Q4Text m_name;
    public Slider m_percentGauge;
    public Q4Text m_percent;

    protected override void Show(TeamWinRate entry)
    {
        m_rankText.Content = $"{entry.Rank}";
        UIUtil.ShowPicture(entry.Icon, m_mainImage);
        m_name.TextKey = entry.NameKey;
        m_percentGauge.Value = entry.Percent / 100f;
        m_percent.text = $"{entry.Percent:0.0}%";
    }
}
