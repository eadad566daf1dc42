namespace Plumefrolic;

/// <summary>A button that selects a course.</summary>
public sealed class UITeamMatchCourseTab : Component
{
    public Image m_Picture;
    public SceneObject m_Chosen;

    int course;
    Action<int>? picked;

    public void Show(int shown, bool isChosen, Action<int> onPicked)
    {
        (course, picked, m_Chosen.Active, Object.Name) = (shown, onPicked, isChosen, $"Look{shown}");
        if (TeamMatchStages.OfCourse(shown) is { } stage)
            UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, stage.mCourseImage, m_Picture);
    }

    public void OnClickCourse() => picked?.Invoke(course);
}
