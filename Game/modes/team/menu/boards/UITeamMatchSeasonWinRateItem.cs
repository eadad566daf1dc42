namespace Plumefrolic;

/// <summary>The success rate of a golfer or caddie.</summary>
/// <param name="Percent">From 0 to 100.</param>
public sealed record TeamWinRate(TeamWinner Winner, float Percent, int Rank);

/// <summary>A golfer or a caddie among those who win most.</summary>
/// <param name="Card">The large picture for first place, which not everybody has.</param>
public sealed record TeamWinner(string Icon, string Card, string NameKey);

/// <summary>One of those who win most. The first three have medals, and the first one a card.</summary>
public sealed class UITeamMatchSeasonWinRateItem : InfinityCell<TeamWinRate>
{
    const int MedalCount = 3;

    public Lettering m_rankText;
    public Image m_rankImageObj;
    public Image m_mainImage;
    public Q4Text m_name;
    public Slider m_percentGauge;
    public Q4Text m_percent;

    protected override void Show(TeamWinRate entry)
    {
        m_rankImageObj.Object.Active = entry.Rank <= MedalCount;
        if (entry.Rank <= MedalCount) UIUtil.ChangeSprite(PathData.IMAGE_COMMON_PATH, $"ICON_RANK_{entry.Rank}", m_rankImageObj);
        m_rankText.Content = entry.Rank > MedalCount ? $"{entry.Rank}" : "";
        bool hasCard = entry.Rank == 1 && ManagedUpdateAssetsManager.Instance.GetFilePath(entry.Winner.Card) != "";
        UIUtil.ShowPicture(hasCard ? entry.Winner.Card : entry.Winner.Icon, m_mainImage);
        m_name.TextKey = entry.Winner.NameKey;
        m_percentGauge.Value = entry.Percent / 100f;
        m_percent.text = $"{entry.Percent:0.0}%";
    }
}
