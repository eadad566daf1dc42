namespace Plumefrolic;

/// <summary>A player's result on a stage. Between equal scores, the bird points decide.</summary>
public sealed class UI_ClanWarReadyCellView : InfinityCell<CLUB_WAR_CLIENT_USER_SCORE>
{
    public SceneObject m_Ours;
    public Q4Text m_Rank;
    public Image m_InsideClanMark;
    public Image m_OutsideClanMark;
    public Q4Text m_Name;
    public Lettering m_Score;
    public Q4Text m_BirdPoints;
    public Q4Text m_Points;

    protected override void Show(CLUB_WAR_CLIENT_USER_SCORE entry)
    {
        CLUB_WAR_USER_SCORE_RANK scoreRank = entry.userScoreRank;
        bool isOurs = m_Ours.Active = War.IsOurs(scoreRank);
        if (War.ClanUIInfo is { } game && (isOurs ? game.myClub : game.opponentClub) is var clan)
            UI_ClanUtil.DrawMark(clan.insideMark, clan.outsideMark, m_InsideClanMark, m_OutsideClanMark);
        m_Rank.text = $"{scoreRank.rank}";
        // a player who has just started over has no name yet
        m_Name.text = entry.teamName.Text() is { Length: > 0 } name ? name : CTextData.GetText("ROOM_SOMEBODY");
        m_Score.Content = CUtil.GetParText(scoreRank.userClubScore.userScoreInfo.score);
        m_BirdPoints.text = $"{scoreRank.userClubScore.userScoreInfo.birdPoint:N0}";
        m_Points.text = $"+{scoreRank.rankPoint}";
    }
}
