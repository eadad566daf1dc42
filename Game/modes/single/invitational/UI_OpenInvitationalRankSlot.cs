namespace Plumefrolic;

/// <summary>One line of the invitational's rank list.</summary>
public sealed class UI_OpenInvitationalRankSlot : InfinityCell<OpenInvitationalRankInfo>
{
    public Lettering m_rank;
    public Image m_Face;
    public Q4Text m_teamName;
    public Q4Text m_rounds;
    public Lettering m_score;
    public SceneObject m_mine;

    protected override void Show(OpenInvitationalRankInfo entry) => SetUI(entry);

    public void SetUI(OpenInvitationalRankInfo entry)
    {
        m_mine.Active = entry.IsMyPlayer;
        m_rank.Content = entry.roundPlayCount > 0 ? $"{entry.rank}" : "-";
        UIUtil.ShowGolferIcon(entry.Golfer, m_Face);
        m_teamName.text = entry.teamName;
        m_rounds.text = $"{ScoreOf(entry.firstRoundScore)} / {ScoreOf(entry.secondRoundScore)}";
        m_score.Content = entry.roundPlayCount > 0 ? CUtil.GetParText(entry.totalScore) : "-";
    }

    static string ScoreOf(int score) => score < SIZE_DEFINE.TOUR_DEFAULT_SCORE ? CUtil.GetParText(score) : "-";
}
