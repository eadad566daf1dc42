namespace Plumefrolic;

/// <summary>The map of a course's hole, and a button for each of the others.</summary>
public sealed class CourseHoles : Component, IRefreshable
{
    public UIRect miniMapRoot;
    public Q4Text m_HoleFacts;
    public SceneObject m_Holes;

    CStage stage;
    Hole? shown;
    List<UISingleHoleButton> holes = [];

    public void Show(CStage course)
    {
        stage = course;
        holes = UIUtil.ResizeChildren<UISingleHoleButton>(m_Holes.Transform, stage.HoleCount);
        for (int hole = 0; hole < stage.HoleCount; hole++)
            holes[hole].SetUI(hole, stage.GetHoleByIndex(hole + 1)?.mHoleNumber ?? hole + 1, ShowHole);
        m_Holes.Active = stage.HoleCount > 1;
        ShowHole(0);
    }

    void ShowHole(int index)
    {
        for (int i = 0; i < holes.Count; i++) holes[i].SetSelect(i == index);
        shown = stage.GetHoleByIndex(index + 1);
        Refresh();
        if (shown is not null) UIMinimapController.ShowHole(miniMapRoot, shown);
    }

    /// <summary>The player may have changed from yards to metres.</summary>
    public void Refresh()
    {
        if (shown is not null)
            m_HoleFacts.text =
                CTextData.GetTextFormat("TOUR_HOLE_FACTS", shown.mHoleNumber, shown.mPar, Units.GetDistanceString(shown.mDistance));
    }
}
