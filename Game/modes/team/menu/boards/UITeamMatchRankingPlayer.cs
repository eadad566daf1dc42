/*
 * Shows one line of the ranking, either as a cell of the scrolling list, through Show, or as a
 * separate row that is filled directly with Init. Init stores the line, so that a touch opens the
 * profile of the player shown last.
 */
namespace Plumefrolic;

/// <summary>A player in the season's ranking. A touch opens the profile.</summary>
public sealed class UITeamMatchRankingPlayer : InfinityCell<TeamRankLine>
{
    public Image m_topRankImage;
    public Lettering m_rankText;
    public SceneObject m_Mine;
    public Image m_gradeImage;
    public UI_PlayerPicture m_vexaIcon;
    public Q4Text m_userName;
    public Lettering m_LPtext;

    TeamRankLine line = new(0, 0, "", default, 0);

    protected override void Show(TeamRankLine entry) => Init(entry);

    public void Init(TeamRankLine entry)
    {
        line = entry;
        RankMedal.Show(entry.Rank, m_topRankImage, m_rankText.Object);
        m_rankText.Content = entry.Rank > 0 ? $"{entry.Rank}" : "-";
        m_Mine.Active = entry.IsOwn;
        TeamGradeIcon.Show(TeamMatches.GetTeamMatchGradeInfoByLP(entry.Points, entry.Rank), m_gradeImage);
        m_vexaIcon.Show(entry.Player, entry.Leader);
        m_userName.text = entry.Name;
        // Only negative points mean none, so a player with 0 points gets a 0, not a dash.
        m_LPtext.Content = entry.Points < 0 ? "-" : CUtil.GetMoneyCommaString(entry.Points);
    }

    public void ShowProfile() => PlayerProfile.ReqFriendGolfers(line.Player, line.Name);
}
