namespace Plumefrolic;

/// <summary>The holes of a stage: a button for each, and the map of the chosen one.</summary>
public sealed class UIStageMap : Component
{
    public UIRect m_MinimapTogglesParent;
    public UIRect m_MinimapController;
    public Q4Text m_CourseDistance;
    public Q4Text m_WindText;

    CStage stage;

    public void Show(CStage newStage)
    {
        stage = newStage;
        UI_HoleIdxBtn.ShowAll(m_MinimapTogglesParent, stage, UpdateMinimap);
        UpdateMinimap(1);
    }

    void UpdateMinimap(int holeNumber)
    {
        if (stage.GetHoleByIndex(holeNumber) is not { } hole) return;
        UIMinimapController.ShowHole(m_MinimapController, hole);
        m_CourseDistance.text =
            CTextData.GetTextFormat("PLAY_QUEST_HOLE", hole.mHoleNumber, hole.mPar, DistanceUnits.GetDistanceString(hole.mDistance));
        m_WindText.text = stage.GetDifficulty(holeNumber)?.WindText ?? "";
    }
}
