namespace Plumefrolic;

/// <summary>The cards of a round between two teams, with the scores of both teams next to them.</summary>
public sealed class UI_NameCardGroupTeam : UINameCardGroupRanked<UI_NameCardTeam>
{
    public UITeamScore teamScore;
    public Transform m_Cards;

    protected override Transform CardRoot => m_Cards;

    public override UIRect? PartAtRight => m_Cards.Object.Rect;

    protected override void OnChanged()
    {
        base.OnChanged();
        SetTeamScore();
        if (Room.CurGameRule is GameRuleSingleTeam rule)
        {
            (int ally, int enemy) = rule.GetWinningPoint();
            teamScore.SetTextTeamWinningPoint(ally, enemy);
        }
        teamScore.SetTextCurrentHole(Terrain.GetHoleIndex());
    }

    void SetTeamScore()
    {
        (int ally, int enemy) = (0, 0);
        foreach (NetPlayer player in Players)
            if (player.IsAlly) ally += player.mRoundingRecords.TotalScore;
            else enemy += player.mRoundingRecords.TotalScore;
        teamScore.SetTeamScore(ally, enemy);
    }
}
