/*
 * Draws the part of the ladder between two grades that holds the player's points. The slider, the
 * gift marks and the player's own mark all take their position from the section's GetProgress, so
 * they stay aligned. InPageRefreshMyInfo calls it whenever the player's points may have changed.
 */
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
        // Without a section the track keeps what it showed before.
        if (TeamMatches.GetSection() is not { } section) return;
        TEAMRANKING_INFO season = TeamMatches.ServerInfoData;
        m_progressSlider.Value = section.GetProgress(season.ladderPoint);
        ShowGrade(section.Start.ladderPoint, m_startGradeIcon, m_startGradeName);
        ShowGrade(section.End.ladderPoint, m_endGradeIcon, m_endGradeName);
        List<UITeamMatchMark> marks = UIUtil.ResizeChildren<UITeamMatchMark>(m_marks, section.PointsAfterStart.Count);
        for (int i = 0; i < section.PointsAfterStart.Count; i++)
        {
            marks[i].Show(section.PointsAfterStart[i], season.progressRewardId);
            SetMarkX(marks[i].Rect, GetMarkX(section.PointsAfterStart[i].ladderPoint));
        }
        // Takes the first point above the player's, which is the nearest one only while the list
        // ascends. With that mark at 300 and the player at 290, the player's mark moves back to
        // 260; with it at 20, the result of -20 is raised to 0.
        float nextMarkX = section.PointsAfterStart.FirstOrDefault(point => point.ladderPoint > season.ladderPoint) is { } next
            ? GetMarkX(next.ladderPoint) : float.MaxValue;
        // the mark may cover reached points, but not the next one
        SetMarkX(m_myMark, Math.Max(Math.Min(GetMarkX(season.ladderPoint), nextMarkX - NumberWidth), 0f));
        m_myMark.MoveToFront();

        static void ShowGrade(int points, Image icon, Q4Text name)
        {
            TeamMatchGradeInfo? grade = TeamMatches.GetTeamMatchGradeInfoByLP(points, 0);
            TeamGradeIcon.Show(grade, icon);
            name.TextKey = grade?.gradeTextKey ?? "";
        }

        // Turns points into a distance along the track: a progress of 0.25 on a width of 800 gives
        // 200.
        float GetMarkX(int points) => section.GetProgress(points) * m_marks.Size.X;

        static void SetMarkX(UIRect mark, float x) => mark.AnchoredPosition = new Vector2(x, mark.AnchoredPosition.Y);
    }
}
