namespace Plumefrolic;

/// <summary>What lies ahead, while it loads.</summary>
public sealed class UINextHole : Component
{
    const string MapTemplate = "UI_MINIMAP";

    public UIRect m_Map;
    public Lettering m_NextHoleNumber;
    public Q4Text m_NextHoleText;

    public void Show(bool loads)
    {
        Object.Active = false;
        if (!loads || CTerrain.Instance.mCurHole is not { } hole) return;
        Object.Active = true;
        CUnitManager units = Units;
        m_NextHoleNumber.Content = $"HOLE {hole.mHoleNumber}";
        m_NextHoleText.text = $"PAR {hole.mPar}, {units.GetDistanceString(hole.mDistance)}";
        if (CEngine.ShowPrefabUI(m_Map, MapTemplate, PathData.UI_PREFAB_PATH, setactive: true)?.Get<UIMinimapController>() is not { } map) return;
        map.Transform.LocalScale = new System.Numerics.Vector3(m_Map.Size.X / map.Rect.Size.X);
        map.SetCourseInfo(hole.mMiniMapImg, hole.mSceneName[..3], hole.mHoleNumber, hole.mTee);
    }
}
