namespace Plumefrolic;

/// <summary>One of the stages of the current game.</summary>
public sealed class UI_ClanWarCourseCellView : Component
{
    public Image m_CourseImg;
    public Q4Text m_CourseName;
    public Q4Text m_CourseTee;

    int stage;

    public void SetData(int stageID)
    {
        stage = stageID;
        if (CStageData.Instance.GetStage((uint)stageID) is not { } found) return;
        UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, found.mCourseImage, m_CourseImg);
        if (found.GetHoleByIndex(1) is not { } first) return;
        m_CourseName.TextKey = CUtil.GetHoleToCourseName(first);
        m_CourseTee.text = $"T{first.mTee}";
    }

    public void OnClick() => UIWindowManager.Instance?.ShowCourseInfoPopup(stage);
}
