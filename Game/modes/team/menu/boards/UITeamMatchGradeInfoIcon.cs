/*
 * Fills one step in the row of grades with the grade's name, minimum points and rank range, and
 * marks the player's own.
 */
using System.Numerics;

namespace Plumefrolic;

/// <summary>A grade as a step: the better, the higher.</summary>
public sealed class UITeamMatchGradeInfoIcon : Component
{
    const float StepHeight = 18f;

    public UIRect m_Step;
    public Image m_gradeImage;
    public Q4Text m_Name;
    public Q4Text m_ladderPoint;
    public Q4Text m_championDescText;
    public SceneObject m_selectImage;

    public void Init(TeamMatchGradeInfo grade, int index, bool isMyGrade)
    {
        TeamGradeIcon.Show(grade, m_gradeImage);
        m_Name.TextKey = grade.gradeTextKey;
        m_ladderPoint.text = $"{grade.min_lp:N0}";
        m_championDescText.text = grade.RankRange;
        m_selectImage.Active = isMyGrade;
        // Only the height is set here: index 0 is at 0, and index 3 at 3 * 18 = 54.
        m_Step.AnchoredPosition = new Vector2(m_Step.AnchoredPosition.X, index * StepHeight);
    }
}
