namespace Plumefrolic;

/// <summary>A player in the league's ranking.</summary>
public sealed class UILeaderBoardPlayer : Component
{
    public Lettering m_Rank;
    public SceneObject m_mine;
    public Q4Text m_Name;

    /// <summary>The season points for this rank. Hidden in cups, which give none.</summary>
    public SceneObject m_Points;
    public Q4Text m_RankPoint;
    public Lettering m_Score;

    /// <param name="score">Null before the first hole is finished, when no player leads.</param>
    public void SetPlayer(int rank, SingleLeaguePlayer player, int? score)
    {
        SingleModeManager league = League;
        uint points = league.GetCurrentSingleLeagueGame() is { game_type: not eSINGLE_GAME_TYPE.COMPETITION } game
            ? league.GetRankPointAtGame(game, (uint)rank) : 0;
        m_Points.Active = points > 0;
        m_RankPoint.text = $"{points}";
        m_Rank.Content = $"{rank}";
        m_mine.Active = player.IsMyPlayer();
        m_Name.text = player.TeamName;
        m_Score.Content = score is { } strokes ? CUtil.GetParText(strokes) : "-";
    }
}
