using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>The ball's shadow, its glow, and the ribbons that it draws through the air and, once it has come down, over the ground.</content>
public sealed partial class CBall
{
    /// <summary>As a share of the distance to the eye, so that the trail is as wide in the picture wherever the ball is.</summary>
    const float TrailWidth = 0.0045f;
    const float NearestTrail = 3f;

    /// <summary>The way over the ground is so many times as wide, and stays until the ball rests.</summary>
    const float RunWidth = 2.5f;
    const float RunHeight = 0.04f;
    const float LongestRun = 60f;
    const float RunInTornado = 0.2f;

    /// <summary>From afar the ball seems so large, as a share of its distance.</summary>
    const float GlowSize = 0.02f;

    /// <summary>The glow goes so long before the ball rests, and takes so long to go.</summary>
    const float GlowEnd = 2f;
    const float GlowFade = 0.4f;
    const int AfterTrail = 3100;

    ContactShadow shadow = null!;
    TrailRenderer trail = null!;
    TrailRenderer run = null!;
    Color trailColor;
    MeshRenderer glow = null!;
    float m_fBallGlowScaleRatio;

    /// <summary>How well the flight is still seen: it fades after the first bounce.</summary>
    public float TrailAlpha { get; set; } = 1f;

    void MakeLook()
    {
        shadow = new SceneObject("BallShadowCircle").Add<ContactShadow>();
        shadow.Transform.SetParent(Transform, keepWorld: false);
        (shadow.Radius, shadow.Strength) = (BALL_RADIUS * 2.2f, 0.5f);
        trail = Object.Add<TrailRenderer>();
        run = new SceneObject("BallTrailRun").Add<TrailRenderer>();
        run.Transform.SetParent(Transform, keepWorld: false);
        (run.Spacing, run.Flat) = (0.25f, true);
        trail.Enabled = run.Enabled = false;
        glow = MakeGlow();
        m_BallGrassRollEffect = MakeRoll("EFF_BallGrass_A");
        m_BallGrassRollGreenEffect = MakeRoll("EFF_PUTT_BALL");
        LoadMesh(1);
        EnableRender(false);
    }

    MeshRenderer MakeGlow()
    {
        var owner = new SceneObject("BallGlow");
        owner.Transform.SetParent(Transform, keepWorld: false);
        MeshRenderer made = owner.Add<MeshRenderer>();
        if (Assets.Load<Material>("Effects/puff")?.Copy() is { } soft)
        {
            soft.Order = AfterTrail;
            made.Materials = [soft];
        }
        Vertex At(float x, float y) => new(new Vector3(x, y, 0f), Vector3.UnitY, new Vector2(x + 0.5f, 0.5f - y), Rgba.White);
        made.Mesh = new Mesh("BallGlow", [At(-0.5f, -0.5f), At(-0.5f, 0.5f), At(0.5f, 0.5f), At(0.5f, -0.5f)], [0, 1, 2, 0, 2, 3]);
        (made.CastsShadow, made.Enabled) = (false, false);
        return made;
    }

    public bool IsSeen => look is { Enabled: true };

    public void EnableRender(bool enable)
    {
        if (look is not null) look.Enabled = enable && m_bActive;
        shadow.Enabled = enable && m_bActive;
    }

    /// <summary>The better the hit, the brighter the trail; without a hit there is none, nor has a ball that the eye doesn't follow.</summary>
    public void EnableTrailRenderer(bool enable, eIMPACT_ZONE impactzone)
    {
        enable &= m_CPlayer is { m_bMain: true };
        TrailAlpha = 1f;
        trail.Clear();
        trail.Enabled = enable;
        run.Enabled = false;
        (glow.Enabled, m_fBallGlowScaleRatio) = (enable, 1f);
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
        RefreshGlow(eye);
        float width = MathF.Max(Vector3.Distance(eye, m_sPosition), NearestTrail) * TrailWidth;
        (trail.StartWidth, trail.EndWidth) = (width, width * 0.5f);
        trail.StartColor = trailColor.WithAlpha(TrailAlpha);
        trail.EndColor = trailColor.WithAlpha(0f);
        RefreshRun(width * RunWidth);
    }

    /// <summary>From its first bounce on the ball leaves its whole way on the ground, which goes when the ball rests.</summary>
    void RefreshRun(float width)
    {
        CPhysics physics = CPhysics.Instance;
        run.Enabled = physics.IsAfterFirstTerrainBound() && TrailAlpha > 0f;
        trail.Emitting = IsSeen && !run.Enabled;
        if (IsSeen && !run.Emitting) run.Clear(); // magic has carried the ball elsewhere
        run.Emitting = IsSeen;
        run.Lifetime = physics.IsTornadoState() ? RunInTornado : LongestRun;
        (run.StartWidth, run.EndWidth) = (width, width);
        run.StartColor = run.EndColor = Color.White.WithAlpha(TrailAlpha * TrailAlpha);
    }

    /// <summary>A ball in the distance is smaller than a pixel: a soft light keeps it in sight until it nearly rests.</summary>
    void RefreshGlow(Vector3 eye)
    {
        if (CPhysics.Instance.IsAboutToStop(GlowEnd)) m_fBallGlowScaleRatio = MathF.Max(0f, m_fBallGlowScaleRatio - Clock.Delta / GlowFade);
        float size = IsSeen ? Vector3.Distance(eye, m_sPosition) * GlowSize * m_fBallGlowScaleRatio : 0f;
        glow.Transform.LocalScale = new Vector3(size);
        glow.Transform.LookAt(2f * m_sPosition - eye);
    }

    void PlaceShadow()
    {
        float height = CPhysics.Instance.m_pBall == this ? CPhysics.Instance.GetCurTerrainHeight() : CTerrain.Instance.GetHeightUnder(m_sPosition);
        shadow.Transform.Position = m_sPosition with { Y = height };
        run.Transform.Position = m_sPosition with { Y = height + RunHeight };
        // Over the cup there is no ground for it.
        Vector3 cup = CTerrain.Instance.GetHolePos(m_sPosition);
        shadow.Enabled = IsSeen && hand is null && CUtil.GetDistXZ(m_sPosition, cup) >= CTerrain.Instance.GetHoleRadius(cup);
    }
}
