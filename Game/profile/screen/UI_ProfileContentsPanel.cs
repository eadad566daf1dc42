namespace Plumefrolic;

/// <summary>How far the player has come in matches, team matches and the league.</summary>
public sealed class UI_ProfileContentsPanel : Component
{
    public UI_ProfileMode m_Match;
    public UI_ProfileMode m_TeamRanking;
    public UI_ProfileMode m_Division;

    public void Init(ProfileView view)
    {
        (GameModeAchiveInfo.matchInfo match, GameModeAchiveInfo.teamRankInfo team, GameModeAchiveInfo.singleLeagueInfo league) =
            (view.Progress.match, view.Progress.teamRank, view.Progress.singleLeague);
        m_Match.Show(ProfileGrade.OfMatches((eMATCH_GRADE)match.totalSeasonBestGrade, view.Records.playerInfo.ladderPoint > 0
            ? match.totalSeasonBestLP : null),
            match.totalMatchWinCnt, match.totalMatchCnt - match.totalMatchWinCnt - match.totalMatchDrawCnt,
            match.totalMatchDrawCnt > 0 ? match.totalMatchDrawCnt : null);
        m_TeamRanking.Show(ProfileGrade.OfTeamMatches(team.bestLadderPoint, team.bestRank), team.totalWinCnt, team.totalLoseCnt,
            Math.Max(team.totalPlayCnt - team.totalWinCnt - team.totalLoseCnt, 0));
        m_Division.Show(ProfileGrade.OfLeague(league), league.totalRegularWinCnt);
    }
}
