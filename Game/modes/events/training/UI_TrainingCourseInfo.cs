namespace Plumefrolic;

/// <summary>A course that can be trained on from now on.</summary>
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
