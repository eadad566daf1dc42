/*
 * Shows one course's picture and reports its number when touched; the mark of the chosen course
 * changes only with the next Show.
 */
namespace Plumefrolic;

/// <summary>A button that selects a course.</summary>
public sealed class UITeamMatchCourseTab : Component
{
    public Image m_Picture;
    public SceneObject m_Chosen;

    int course;
    Action<int>? pickedCallback;

    public void Show(int newCourse, bool isChosen, Action<int> onPicked)
    {
        (course, pickedCallback, m_Chosen.Active, Object.Name) = (newCourse, onPicked, isChosen, $"Look{newCourse}");
        // Without a stage for the course, the picture stays as it was.
        if (TeamMatchStages.FindStageOfCourse(newCourse) is { } stage)
            UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, stage.mCourseImage, m_Picture);
    }

    public void OnClickCourse() => pickedCallback?.Invoke(course);
}
