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
        if (CStageData.Instance.GetStage((uint)stageID) is not { } stageData) return;
        UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, stageData.mCourseImage, m_CourseImg);
        if (stageData.GetHoleByIndex(1) is not { } firstHole) return;
        m_CourseName.TextKey = CUtil.GetHoleToCourseName(firstHole);
        m_CourseTee.text = $"T{firstHole.mTee}";
    }

    public void OnClick() => UIWindowManager.Instance?.ShowCourseInfoPopup(stage);
}
