namespace Plumefrolic;

/// <content>What lies ahead, while it loads.</content>
public sealed partial class UIHoleResult
{
    const string MapTemplate = "UI_MINIMAP";

    public SceneObject m_NextHole;
    public UIRect m_Map;
    public Lettering m_NextHoleNumber;
    public Q4Text m_NextHoleText;

    /// <summary>The rows of many players take the map's room.</summary>
    void ShowNextHole(bool loads)
    {
        m_NextHole.Active = false;
        if (!loads || Room.PlayerCount > 1 || CTerrain.Instance.mCurHole is not { } hole) return;
        m_NextHole.Active = true;
        CUnitManager units = CUnitManager.Instance;
        m_NextHoleNumber.Content = $"HOLE {hole.mHoleNumber}";
        m_NextHoleText.text = $"PAR {hole.mPar}, {units.GetDistanceString(hole.mDistance)}";
        if (CEngine.ShowPrefabUI(m_Map, MapTemplate, PathData.UI_PREFAB_PATH, setactive: true)?.Get<UIMinimapController>() is not { } map) return;
        map.Transform.LocalScale = new System.Numerics.Vector3(m_Map.Size.X / map.Rect.Size.X);
        map.SetCourseInfo(hole.mMiniMapImg, hole.mSceneName[..3], hole.mHoleNumber, hole.mTee);
    }
}
