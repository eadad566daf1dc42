namespace Plumefrolic;

/// <summary>The map of a course's hole, and a button for each of the others.</summary>
public sealed class CourseHoles : Component
{
    public UIRect miniMapRoot;
    public Q4Text m_HoleFacts;
    public SceneObject m_Holes;

    CStage stage;
    List<UISingleHoleButton> holes = [];

    public void Show(CStage shown)
    {
        stage = shown;
        holes = UIUtil.ResizeChildren<UISingleHoleButton>(m_Holes.Transform, stage.HoleCount);
        for (int hole = 0; hole < stage.HoleCount; hole++) holes[hole].SetUI(hole, stage.GetHoleByIndex(hole + 1)?.mHoleNumber ?? hole + 1, ShowHole);
        m_Holes.Active = stage.HoleCount > 1;
        ShowHole(0);
    }

    void ShowHole(int index)
    {
        for (int i = 0; i < holes.Count; i++) holes[i].SetSelect(i == index);
        if (stage.GetHoleByIndex(index + 1) is not { } hole) return;
        m_HoleFacts.text = CTextData.GetTextFormat("TOUR_HOLE_FACTS", hole.mHoleNumber, hole.mPar, Units.GetDistanceString(hole.mDistance));
        UIMinimapController.ShowHole(miniMapRoot, hole);
    }
}
