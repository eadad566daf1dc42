namespace Plumefrolic;

/// <summary>Somebody in the picture of a piece of news.</summary>
public sealed class FeedPlayerInfo : Component
{
    public Image charImage;
    public Q4Text playerName;
    [Optional] public Lettering? point;

    /// <summary>What the season has brought so far, line by line.</summary>
    [Optional] public Q4Text? m_Figures;

    /// <summary>Shown beside who has won, and who hasn't.</summary>
    [Optional] public SceneObject? m_Won;
    [Optional] public SceneObject? m_Lost;

    /// <summary>The golfer is painted in full, and not only his face.</summary>
    public bool m_IsPortrait;

    public void Init(SingleLeaguePlayer player, bool? hasWon)
    {
        eCHAR_TYPE golfer = HouseKey.GolferOf(player.userVexaKey) ?? Golfers.m_leaderCharacter;
        if (m_IsPortrait) NewsfeedPictures.ShowSpeaker($"{golfer}_{(hasWon == false ? "OH" : "GRIN")}", charImage);
        else UIUtil.ShowGolferIcon(golfer, charImage);
        playerName.text = player.TeamName;
        point?.Content = $"{player.TotalRankPoint}";
        m_Won?.Active = hasWon == true;
        m_Lost?.Active = hasWon == false;
    }

    /// <param name="player">Null where only names and places count.</param>
    public void ShowFigures(SingleLeaguePlayer? player) =>
        // the points stand there already
        m_Figures?.text = player is null ? "" : string.Join('\n', FiguresOf(player).Skip(point is null ? 0 : 1));

    public static IEnumerable<string> FiguresOf(SingleLeaguePlayer player) =>
    [
        CTextData.GetTextFormat("NEWS_FEED_TEXT_7", player.TotalRankPoint),
        CTextData.GetTextFormat("NEWS_FEED_TEXT_9", RecordOf(player)?.mostVictory ?? 0),
        CTextData.GetTextFormat("NEWS_FEED_AVERAGE", AverageOf(player)),
    ];

    static SingleLeagueRankRecord? RecordOf(SingleLeaguePlayer player) =>
        SingleLeagueRecordManager.Instance.LoadedMVPData.GetRecord(player.userVexaKey);

    /// <summary>Strokes more or fewer than par, on a hole.</summary>
    static string AverageOf(SingleLeaguePlayer player) =>
        UI_SingleLeagueRecordSlot.GetValueFormatPerCategory(eRECORD_CATEGORY.AVERAGE_SCORE,
            RecordOf(player)?.GetBestRecord(eRECORD_CATEGORY.AVERAGE_SCORE) ?? 0f);
}
