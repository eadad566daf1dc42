using System.Numerics;

namespace Plumefrolic;

/// <content>The track to the next grade, with the gifts on it.</content>
public sealed partial class UITeamMatchMain
{
    /// <summary>The smallest distance at which two numbers don't overlap.</summary>
    const float NumberWidth = 40f;

    public Slider m_progressSlider;
    public Image m_startGradeIcon;
    public Q4Text m_startGradeName;
    public Q4Text m_endGradeName;
    public Image m_endGradeIcon;
    public UIRect m_marks;

    /// <summary>Marks the player's points on the track.</summary>
    public UIRect m_myMark;

    public void SetProgressGauge()
    {
        if (TeamMatches.GetSection() is not { } section) return;
        TEAMRANKING_INFO season = TeamMatches.ServerInfoData;
        m_progressSlider.Value = section.GetProgress(season.ladderPoint);
        ShowGrade(section.Start.ladderPoint, m_startGradeIcon, m_startGradeName);
        ShowGrade(section.End.ladderPoint, m_endGradeIcon, m_endGradeName);
        List<UITeamMatchMark> marks = UIUtil.ResizeChildren<UITeamMatchMark>(m_marks, section.Between.Count);
        for (int i = 0; i < section.Between.Count; i++)
        {
            marks[i].Show(section.Between[i], season.progressRewardId);
            Put(marks[i].Rect, PlaceOf(section.Between[i].ladderPoint));
        }
        float goal = section.Between.FirstOrDefault(point => point.ladderPoint > season.ladderPoint) is { } next
            ? PlaceOf(next.ladderPoint) : float.MaxValue;
        // the mark may cover reached points, but not the next one
        Put(m_myMark, Math.Max(Math.Min(PlaceOf(season.ladderPoint), goal - NumberWidth), 0f));
        m_myMark.MoveToFront();

        static void ShowGrade(int points, Image icon, Q4Text name)
        {
            TeamMatchGradeInfo? grade = TeamMatches.GetTeamMatchGradeInfoByLP(points, 0);
            TeamGradeIcon.Show(grade, icon);
            name.TextKey = grade?.gradeTextKey ?? "";
        }

        float PlaceOf(int points) => section.GetProgress(points) * m_marks.Size.X;

        static void Put(UIRect mark, float place) => mark.AnchoredPosition = new Vector2(place, mark.AnchoredPosition.Y);
    }
}
