namespace Plumefrolic;

/// <summary>A stage of the war, hole by hole.</summary>
public sealed class UI_PopupCourseInfo : UIPopupBase
{
    public Image m_CourseImg;
    public Q4Text m_CourseText;
    public UIRect m_MinimapTogglesParent;
    public UIRect m_MinimapController;
    public Q4Text m_Distnace;
    public Q4Text m_WindText;
    public SceneObject m_Rule;

    CStage? m_Stage;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Stage = CStageData.Instance.GetStage((uint)metadata.Get("stage", 0));
        if (m_Stage is null) return;
        m_CourseText.TextKey = m_Stage.mName;
        UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, m_Stage.mCourseImage, m_CourseImg);
        UI_HoleIdxBtn.ShowAll(m_MinimapTogglesParent, m_Stage, UpdateMinimap);
        ClanWarManager.ShowRules(m_Rule, (int)m_Stage.mID);
        UpdateMinimap(1);
    }

    void UpdateMinimap(int number)
    {
        if (m_Stage?.GetHoleByIndex(number) is not { } hole) return;
        UIMinimapController.ShowHole(m_MinimapController, hole);
        m_Distnace.text = CTextData.GetTextFormat("PLAY_QUEST_HOLE", hole.mHoleNumber, hole.mPar, Units.GetDistanceString(hole.mDistance));
        m_WindText.text = m_Stage.GetDifficulty(number)?.WindText ?? "";
    }
}
