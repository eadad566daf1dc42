using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>The ball's shadow and its glow.</content>
public sealed partial class CBall
{
    /// <summary>The size of the glow at a distance of ten metres, as a fraction of the distance. Farther away it looks larger.</summary>
    const float GlowSizeRatio = 0.014f;

    /// <summary>Seconds before the ball rests at which the glow fades, and the duration of the fade.</summary>
    const float GlowFadeLeadTime = 2f;
    const float GlowFadeDuration = 0.4f;
    const int GlowRenderOrder = 3100;

    ContactShadow shadow = null!;

    /// <summary>Whether the player has chosen a simple round shadow under balls; otherwise only the sun's shadow is shown.</summary>
    bool hasRoundShadow;
    MeshRenderer glow = null!;
    float m_fBallGlowScaleRatio;

    void CreateAppearance()
    {
        shadow = new SceneObject("BallShadowCircle").Add<ContactShadow>();
        shadow.Transform.SetParent(Transform, keepWorld: false);
        (shadow.Radius, shadow.Strength) = (BALL_RADIUS * 2.2f, 0.5f);
        SetShadowOption();
        CreateTrails();
        glow = CreateGlow();
        m_BallGrassRollEffect = CreateRollEffect("EFF_BallGrass_A");
        m_BallGrassRollGreenEffect = CreateRollEffect("EFF_PUTT_BALL");
        LoadMesh(1);
        EnableRender(false);
    }

    void SetShadowOption() => hasRoundShadow = Options.BallShadowType == SHADOWTYPE.CIRCLE_PLAIN;

    MeshRenderer CreateGlow()
    {
        var glowObject = new SceneObject("BallGlow");
        glowObject.Transform.SetParent(Transform, keepWorld: false);
        MeshRenderer renderer = glowObject.Add<MeshRenderer>();
        if (Assets.Load<Material>("Effects/puff")?.Copy() is { } material)
        {
            material.Order = GlowRenderOrder;
            renderer.Materials = [material];
        }
        Vertex CreateVertex(float x, float y) => new(new Vector3(x, y, 0f), Vector3.UnitY, new Vector2(x + 0.5f, 0.5f - y), Rgba.White);
        renderer.Mesh = new Mesh("BallGlow", [CreateVertex(-0.5f, -0.5f), CreateVertex(-0.5f, 0.5f), CreateVertex(0.5f, 0.5f),
            CreateVertex(0.5f, -0.5f)], [0, 1, 2, 0, 2, 3]);
        (renderer.CastsShadow, renderer.Enabled) = (false, false);
        return renderer;
    }

    public bool IsVisible => ballRenderer is { Enabled: true };

    public void EnableRender(bool enable)
    {
        if (ballRenderer is not null) (ballRenderer.Enabled, ballRenderer.CastsShadow) = (enable && m_bActive, !hasRoundShadow);
        shadow.Enabled = enable && m_bActive && hasRoundShadow;
    }

    /// <summary>A distant ball is smaller than a pixel, so a soft glow keeps it visible until it has almost stopped.</summary>
    void RefreshGlow(Vector3 cameraPosition)
    {
        if (CPhysics.Instance.IsAboutToStop(GlowFadeLeadTime))
            m_fBallGlowScaleRatio = MathF.Max(0f, m_fBallGlowScaleRatio - Clock.Delta / GlowFadeDuration);
        float distance = MathF.Max(Vector3.Distance(cameraPosition, m_sPosition), 1f);
        float size = IsVisible ? distance * MathF.Log10(distance) * GlowSizeRatio * m_fBallGlowScaleRatio : 0f;
        glow.Transform.LocalScale = new Vector3(size);
        glow.Transform.LookAt(2f * m_sPosition - cameraPosition);
    }

    void PlaceShadow()
    {
        float height = CPhysics.Instance.m_pBall == this ? CPhysics.Instance.GetCurTerrainHeight()
            : Terrain.GetHeightUnder(m_sPosition);
        shadow.Transform.Position = m_sPosition with { Y = height };
        rollTrail.Transform.Position = m_sPosition with { Y = height + RollTrailHeight };
        // no shadow above the cup, where there is no ground
        Vector3 cup = Terrain.GetHolePos(m_sPosition);
        shadow.Enabled = hasRoundShadow && IsVisible && hand is null
            && CUtil.GetDistXZ(m_sPosition, cup) >= Terrain.GetHoleRadius(cup);
    }
}
