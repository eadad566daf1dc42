using System.Numerics;

namespace Plumefrolic;

/// <content>How far it is to the next grade, and what lies on the way.</content>
public sealed partial class UITeamMatchMain
{
    public Slider m_progressSlider;
    public Image m_startGradeIcon;
    public Image m_endGradeIcon;
    public UIRect m_marks;

    /// <summary>Where the player is.</summary>
    public UIRect m_myMark;

    public void SetProgressGauge()
    {
        if (TeamMatches.GetSection() is not { } section) return;
        TEAMRANKING_INFO season = TeamMatches.ServerInfoData;
        m_progressSlider.Value = section.ShareOf(season.ladderPoint);
        TeamGradeIcon.Show(TeamMatches.GetTeamMatchGradeInfoByLP(section.Start.ladderPoint, 0), m_startGradeIcon);
        TeamGradeIcon.Show(TeamMatches.GetTeamMatchGradeInfoByLP(section.End.ladderPoint, 0), m_endGradeIcon);
        List<UITeamMatchMark> marks = UIUtil.ResizeChildren<UITeamMatchMark>(m_marks, section.Between.Count);
        for (int i = 0; i < section.Between.Count; i++)
        {
            marks[i].Show(section.Between[i], season.progressRewardId);
            Put(marks[i].Rect, section.ShareOf(section.Between[i].ladderPoint));
        }
        Put(m_myMark, section.ShareOf(season.ladderPoint));
        m_myMark.MoveToFront();

        void Put(UIRect mark, float share) => mark.AnchoredPosition = new Vector2(share * m_marks.Size.X, mark.AnchoredPosition.Y);
    }
}
