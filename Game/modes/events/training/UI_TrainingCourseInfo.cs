namespace Plumefrolic;

/// <summary>A newly opened training course.</summary>
public sealed class UI_TrainingCourseInfo : Component
{
    public Image mCourseImage;
    public Q4Text mCourseText;

    public void Show(CCourseOpenInfo course)
    {
        course.ShowPicture(mCourseImage);
        mCourseText.text = course.Name;
    }
}
