namespace Plumefrolic;

/// <summary>A preview of the next hole while it loads.</summary>
public sealed class UINextHole : Component
{
    public UIRect m_Map;
    public Lettering m_NextHoleNumber;
    public Q4Text m_NextHoleText;

    public void Show(bool isLoading)
    {
        Object.Active = false;
        if (!isLoading || Terrain.mCurHole is not { } hole) return;
        Object.Active = true;
        CUnitManager units = DistanceUnits;
        m_NextHoleNumber.Content = $"HOLE {hole.mHoleNumber}";
        m_NextHoleText.text = $"PAR {hole.mPar}, {units.GetDistanceString(hole.mDistance)}";
        UIMinimapController.ShowHole(m_Map, hole);
    }
}
