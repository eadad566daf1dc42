namespace Plumefrolic;

/// <summary>The picture of a course, which can be chosen to show its records.</summary>
public sealed class UI_ProfileCourseTab : InfinityCell<ProfileCourse>
{
    public SceneObject m_PicturePart;
    public Image m_Picture;
    public SceneObject m_All;
    public SceneObject m_Chosen;

    ProfileCourse course;

    protected override void Show(ProfileCourse entry)
    {
        course = entry;
        Object.Name = $"Course{entry.Course?.mIndex ?? 0}";
        m_PicturePart.Active = entry.Course is not null;
        m_All.Active = entry.Course is null;
        m_Chosen.Active = entry.IsChosen;
        if (entry.Course is { } courseData) UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, courseData.iconNameTxt, m_Picture);
    }

    public void OnClickCourse() => course.OnPicked(course.Course);
}
