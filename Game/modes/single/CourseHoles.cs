namespace Plumefrolic;

/// <summary>The map of a course's hole, and a button for each of the others.</summary>
public sealed class CourseHoles : Component, IRefreshable
{
    public UIRect miniMapRoot;
    public Q4Text m_HoleFacts;
    public SceneObject m_Holes;

    CStage stage;
    Hole? shownHole;
    List<UISingleHoleButton> holeButtons = [];

    public void Show(CStage course)
    {
        stage = course;
        holeButtons = UIUtil.ResizeChildren<UISingleHoleButton>(m_Holes.Transform, stage.HoleCount);
        for (int hole = 0; hole < stage.HoleCount; hole++)
            holeButtons[hole].SetUI(hole, stage.GetHoleByIndex(hole + 1)?.mHoleNumber ?? hole + 1, ShowHole);
        m_Holes.Active = stage.HoleCount > 1;
        ShowHole(0);
    }

    void ShowHole(int index)
    {
        for (int i = 0; i < holeButtons.Count; i++) holeButtons[i].SetSelect(i == index);
        shownHole = stage.GetHoleByIndex(index + 1);
        Refresh();
        if (shownHole is not null) UIMinimapController.ShowHole(miniMapRoot, shownHole);
    }

    /// <summary>The player may have changed from yards to metres.</summary>
    public void Refresh()
    {
        if (shownHole is not null)
            m_HoleFacts.text =
                CTextData.GetTextFormat("TOUR_HOLE_FACTS", shownHole.mHoleNumber, shownHole.mPar,
                    DistanceUnits.GetDistanceString(shownHole.mDistance));
    }
}
