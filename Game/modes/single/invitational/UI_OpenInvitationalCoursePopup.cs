namespace Plumefrolic;

/// <summary>A preview of the holes of an open invitational's round.</summary>
public sealed class UI_OpenInvitationalCoursePopup : UIPopupBase
{
    public Q4Text m_Title;
    public Q4Text m_CourseName;
    public Image m_Course;
    public CourseHoles m_CourseHoles;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        int round = metadata.Get("round", 0);
        m_Title.text = CTextData.GetTextFormat("INVITATIONAL_HOLES", round + 1);
        if (CStageData.Instance.GetStage(Invitational.GetCourse()?.GetStage(round) ?? 0) is not { } stage) return;
        m_CourseName.TextKey = stage.mName;
        LeagueCourses.Show(stage, m_Course);
        m_CourseHoles.Show(stage);
    }

    public void OnClickClose() => OnClose();
}
