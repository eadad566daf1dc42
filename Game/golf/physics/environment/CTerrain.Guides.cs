using System.Numerics;

namespace Plumefrolic;

/// <content>Ribbons around the fairway and the bounds, for views from above.</content>
public sealed partial class CTerrain
{
    const float GuidePulse = 0.8f;
    const float GuideSpeed = 0.2f;

    MeshRenderer? m_sFairwayGuide;
    MeshRenderer? m_sOBGuide;

    /// <summary>Seconds since the guides were shown.</summary>
    float m_fTerrainGuideTime;

    void FindGuides()
    {
        if (m_sFairwayGuide == null) m_sFairwayGuide = CreateGuide("_Fairway_info", "Effects/fairway_info");
        if (m_sOBGuide == null) m_sOBGuide = CreateGuide("_OB_info", "Effects/ob_info");
        SetGuideEnable(false);
    }

    MeshRenderer? CreateGuide(string kind, string material)
    {
        string name = mCurHole?.mSceneName + kind;
        if (!Assets.Exists<Mesh>("landscape/" + name)) return null;
        MeshRenderer guide = new SceneObject(name) { Layer = Layers.Number("Terrain") }.Add<MeshRenderer>();
        guide.Mesh = Assets.Load<Mesh>("landscape/" + name);
        guide.Materials = [Assets.Load<Material>(material)!.Copy()];
        guide.CastsShadow = false;
        return guide;
    }

    public void SetGuideEnable(bool enable)
    {
        if (m_sFairwayGuide != null) m_sFairwayGuide.Enabled = enable;
        if (m_sOBGuide != null) m_sOBGuide.Enabled = enable && IsOBTerrainType(eTERRAIN_TYPE.SEMIROUGH_OB); // a rule may disable the bounds
        if (enable) m_fTerrainGuideTime = 0f;
    }

    /// <summary>Once a frame, after the cameras.</summary>
    public void UpdateTime(float deltatime)
    {
        if (!RoundCamera.IsQuarterViewCam || CPlayerManager.CurPlayerInstance() is null) return;
        m_fTerrainGuideTime += deltatime;
        float alpha = 0.5f - 0.5f * MathF.Cos(m_fTerrainGuideTime * CConst.PI * GuidePulse);
        var offset = new Vector2(GuideSpeed * m_fTerrainGuideTime, 0f);
        Refresh(m_sFairwayGuide, alpha, offset);
        Refresh(m_sOBGuide, alpha, offset);

        static void Refresh(MeshRenderer? guide, float alpha, Vector2 offset)
        {
            if (guide == null) return;
            Material material = guide.Materials[0];
            material.SetColor(Material.TintColor, material.GetColor(Material.TintColor) with { A = alpha });
            material.TextureOffset = offset;
        }
    }
}
