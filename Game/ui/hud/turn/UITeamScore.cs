namespace Plumefrolic;

/// <summary>The score of a round between two teams.</summary>
public sealed class UITeamScore : Component
{
    public Lettering m_sAllyTeamScore;
    public Lettering m_sEnemyTeamScore;
    public Lettering allyTeamWinningPoint;
    public Lettering enemyTeamWinningPoint;
    public Lettering currentHole;

    public void SetTeamScore(int ally, int enemy) =>
        (m_sAllyTeamScore.Content, m_sEnemyTeamScore.Content) = (CUtil.GetParText(ally), CUtil.GetParText(enemy));

    public void SetTextTeamWinningPoint(int ally, int enemy) =>
        (allyTeamWinningPoint.Content, enemyTeamWinningPoint.Content) = ($"{ally}", $"{enemy}");

    public void SetTextCurrentHole(int hole) => currentHole.Content = $"{hole}H";
}
