using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>The ball's shape, its shadow and the ribbon that it draws through the air.</content>
public sealed partial class CBall
{
    const float LeastWidth = 0.1f;

    MeshRenderer look = null!;
    ContactShadow shadow = null!;
    TrailRenderer trail = null!;
    Color trailColor;

    /// <summary>How well the flight is still seen: it fades after the first bounce.</summary>
    public float TrailAlpha { get; set; } = 1f;

    void MakeLook()
    {
        var builder = new MeshBuilder();
        builder.Ball(Vector3.Zero, BALL_RADIUS, Rgba.White, 18);
        look = Object.Add<MeshRenderer>();
        look.Mesh = builder.Build("Ball");
        look.Materials = [new Material("Toon") { Outline = 0.8f }];
        shadow = new SceneObject("BallShadowCircle").Add<ContactShadow>();
        shadow.Transform.SetParent(Transform, keepWorld: false);
        (shadow.Radius, shadow.Strength) = (BALL_RADIUS * 2.2f, 0.5f);
        trail = Object.Add<TrailRenderer>();
        trail.Enabled = false;
        EnableRender(false);
    }

    public void EnableRender(bool enable)
    {
        look.Enabled = enable && m_bActive;
        shadow.Enabled = enable && m_bActive;
    }

    /// <summary>The better the hit, the brighter the trail; without a hit there is none.</summary>
    public void EnableTrailRenderer(bool enable, eIMPACT_ZONE impactzone)
    {
        TrailAlpha = 1f;
        trail.Clear();
        trail.Enabled = enable;
        trailColor = impactzone switch
        {
            eIMPACT_ZONE.PERFECT => Color.Parse("FFE372"),
            <= eIMPACT_ZONE.GOOD => Color.Parse("9FF0D8"),
            _ => Color.Parse("FFFBEF"),
        };
    }

    /// <summary>Keeps the ribbon as wide as it looks best from the eye.</summary>
    public void RefreshTrail(Vector3 eye)
    {
        if (!trail.Enabled) return;
        float width = Math.Clamp(Vector3.Distance(eye, m_sPosition) * 0.04f, LeastWidth, 1f);
        (trail.StartWidth, trail.EndWidth) = (width * 0.12f, width * 0.04f);
        trail.StartColor = trailColor.WithAlpha(TrailAlpha);
        trail.EndColor = trailColor.WithAlpha(0f);
    }

    public void EnableGrassRollEffect(bool enable) { }

    public void EnableGrassRollGreenEffect(bool enable) { }

    void PlaceShadow()
    {
        float height = CPhysics.Instance.m_pBall == this ? CPhysics.Instance.GetCurTerrainHeight() : CTerrain.Instance.GetTerrainHeight(m_sPosition);
        shadow.Transform.Position = m_sPosition with { Y = height };
    }
}
