namespace Plumefrolic;

/// <summary>The cards of a round of two teams, with how the teams stand beside them.</summary>
public sealed class UI_NameCardGroupTeam : UINameCardGroupRanked<UI_NameCard>
{
    public UITeamScore teamScore;

    protected override void OnChanged()
    {
        base.OnChanged();
        SetTeamScore();
        if (Room.CurGameRule is GameRuleSingleTeam rule) teamScore.SetTextTeamWinningPoint(rule.GetWinningPoint().Ally, rule.GetWinningPoint().Enemy);
        teamScore.SetTextCurrentHole(CTerrain.Instance.GetHoleIndex());
    }

    void SetTeamScore()
    {
        (int ally, int enemy) = (0, 0);
        foreach (NetPlayer player in Players)
            if (player is NetAIPlayer { m_eTeamType: not NetAIPlayer.NPC_TEAM_TYPE.ALLY }) enemy += player.mRoundingRecords.TotalScore;
            else ally += player.mRoundingRecords.TotalScore;
        teamScore.SetTeamScore(ally, enemy);
    }
}
