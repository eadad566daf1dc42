namespace Plumefrolic;

/// <summary>How a round of two teams stands.</summary>
public sealed class UITeamScore : Component
{
    public Lettering m_sAllyTeamScore;
    public Lettering m_sEnemyTeamScore;
    public Lettering allyTeamWinningPoint;
    public Lettering enemyTeamWinningPoint;
    public Lettering currentHole;

    public void SetTeamScore(int ally, int enemy) => Write(ally, enemy, m_sAllyTeamScore, m_sEnemyTeamScore);

    public void SetTextTeamWinningPoint(int ally, int enemy) => Write(ally, enemy, allyTeamWinningPoint, enemyTeamWinningPoint);

    static void Write(int ally, int enemy, Lettering allyLabel, Lettering enemyLabel) =>
        (allyLabel.Content, enemyLabel.Content) = ($"{ally}", $"{enemy}");

    public void SetTextCurrentHole(int hole) => currentHole.Content = $"{hole}H";
}
