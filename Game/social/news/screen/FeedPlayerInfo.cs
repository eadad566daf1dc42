namespace Plumefrolic;

/// <summary>A player in the picture of a piece of news.</summary>
public sealed class FeedPlayerInfo : Component
{
    public Image charImage;
    public Q4Text playerName;
    [Optional] public Lettering? point;

    /// <summary>The player's results in the season, line by line.</summary>
    [Optional] public Q4Text? m_Figures;

    /// <summary>Shown beside the winner and the loser.</summary>
    [Optional] public SceneObject? m_Won;
    [Optional] public SceneObject? m_Lost;

    /// <summary>Whether the whole golfer is shown, and not only the face.</summary>
    public bool m_IsPortrait;

    public void Init(SingleLeaguePlayer player, bool? hasWon)
    {
        eCHAR_TYPE golfer = HouseKey.GetGolfer(player.userVexaKey) ?? Golfers.m_leaderCharacter;
        if (m_IsPortrait) NewsfeedPictures.ShowSpeaker($"{golfer}_{(hasWon == false ? "OH" : "GRIN")}", charImage);
        else UIUtil.ShowGolferIcon(golfer, charImage);
        playerName.text = player.TeamName;
        point?.Content = $"{player.TotalRankPoint}";
        m_Won?.Active = hasWon == true;
        m_Lost?.Active = hasWon == false;
    }

    /// <param name="player">Null if only names and ranks are shown.</param>
    public void ShowStatistics(SingleLeaguePlayer? player) =>
        // the points are already shown
        m_Figures?.text = player is null ? "" : string.Join('\n', GetStatistics(player).Skip(point is null ? 0 : 1));

    public static IEnumerable<string> GetStatistics(SingleLeaguePlayer player) =>
    [
        CTextData.GetTextFormat("NEWS_FEED_TEXT_7", player.TotalRankPoint),
        CTextData.GetTextFormat("NEWS_FEED_TEXT_9", FindRecord(player)?.mostVictory ?? 0),
        CTextData.GetTextFormat("NEWS_FEED_AVERAGE", GetAverage(player)),
    ];

    static SingleLeagueRankRecord? FindRecord(SingleLeaguePlayer player) =>
        SingleLeagueRecordManager.Instance.LoadedMVPData.GetRecord(player.userVexaKey);

    /// <summary>The average number of strokes over or under par on a hole.</summary>
    public static string GetAverage(SingleLeaguePlayer player) =>
        UI_SingleLeagueRecordSlot.GetValueFormatPerCategory(eRECORD_CATEGORY.AVERAGE_SCORE,
            FindRecord(player)?.GetBestRecord(eRECORD_CATEGORY.AVERAGE_SCORE) ?? 0f);
}
