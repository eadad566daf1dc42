namespace Plumefrolic;

/// <summary>One line of the tour's rank list.</summary>
public sealed class UICompetitionRankSlot : Component
{
    public Lettering m_rank;
    public Q4Text m_teamName;
    public Q4Text m_prize;
    public Lettering m_score;
    public SceneObject m_mine;
    public SceneObject m_Climbed;
    public SceneObject m_Fell;
    public Q4Text m_RankChangeText;

    public void SetUI(CCompetitionRankInfo entry)
    {
        m_mine.Active = entry.myPlayer;
        m_Climbed.Active = !entry.notPlayed && entry.rankChangeState == eRankChangeState.UP;
        m_Fell.Active = !entry.notPlayed && entry.rankChangeState == eRankChangeState.DOWN;
        m_RankChangeText.text = m_Climbed.Active || m_Fell.Active ? $"{entry.RankChangeAmount}" : "";
        m_rank.Content = entry.notPlayed ? "-" : $"{entry.rank}";
        m_teamName.text = entry.teamName.Text();
        m_prize.text = $"{entry.prizeGold:N0}";
        m_score.Content = entry.notPlayed ? "-" : UICompetitionUtil.GetScoreText(entry.tourScore);
    }
}
