namespace Plumefrolic;

/// <summary>Shows the courses on which a grade plays, one after the other.</summary>
public sealed class UI_MatchCourses : Component
{
    const float DisplayDuration = 2f, FadeDuration = 0.5f;

    public Image m_Below;
    public Image m_Above;
    public Q4Text m_Count;

    MatchCourseData? shownCourse;
    string[] pictures = [];
    int nextIndex;
    float elapsed;

    /// <summary>The sequence of courses continues even if the menu is redrawn.</summary>
    public void Show(MatchCourseData? course)
    {
        if (course is not null && course == shownCourse) return;
        shownCourse = course;
        pictures = course?.GetPictures() ?? [];
        m_Count.text = CTextData.GetTextFormat("MATCHMODE_TEXT_064", pictures.Length);
        Object.Active = pictures.Length > 0;
        nextIndex = 0;
        ShowNextPicture();
    }

    void ShowNextPicture()
    {
        elapsed = 0f;
        m_Above.Color = Color.White.WithAlpha(0f);
        if (pictures.Length == 0) return;
        Show(m_Below);
        nextIndex = (nextIndex + 1) % pictures.Length;
        Show(m_Above);

        void Show(Image image) => UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, pictures[nextIndex], image);
    }

    protected override void OnFrame()
    {
        if (pictures.Length < 2) return;
        elapsed += Clock.Delta;
        m_Above.Color = Color.White.WithAlpha(Math.Clamp((elapsed - DisplayDuration) / FadeDuration, 0f, 1f));
        if (elapsed >= DisplayDuration + FadeDuration) ShowNextPicture();
    }
}
