using System.Numerics;

namespace Plumefrolic;

/// <content>The trails of the ball in the air and, after the landing, on the ground.</content>
public sealed partial class CBall
{
    const float m_fBallTrailTime = 0.7f;

    /// <summary>The width in metres of the trail on the ground, seen from afar. It stays until the ball rests.</summary>
    const float RunWidth = 0.4f;
    const float RollTrailHeight = 0.04f;
    const float RunLifetime = 60f;
    const float RunLifetimeInTornado = 0.2f;

    TrailRenderer trail = null!;
    TrailRenderer rollTrail = null!;
    TrailStyle? form;

    /// <summary>The visibility of the trail in the air, which fades after the first bounce.</summary>
    public float TrailAlpha { get; set; } = 1f;

    void CreateTrails()
    {
        trail = Object.Add<TrailRenderer>();
        trail.Lifetime = m_fBallTrailTime;
        rollTrail = new SceneObject("BallTrailRun").Add<TrailRenderer>();
        rollTrail.Transform.SetParent(Transform, keepWorld: false);
        (rollTrail.Spacing, rollTrail.Flat) = (0.25f, true);
        trail.Enabled = rollTrail.Enabled = false;
    }

    /// <summary>The better the hit, the brighter the trail. A ball that the camera doesn't follow has none.</summary>
    public void EnableTrailRenderer(bool enable, eIMPACT_ZONE impactzone) =>
        StartTrail(enable, enable && m_CPlayer is { } golfer ? TrailStyle.GetStyle(impactzone, golfer) : null);

    /// <summary>The trail of a ball that the course carries on.</summary>
    public void EnableCourseTrail() => StartTrail(enable: true, TrailStyle.CourseStyle);

    void StartTrail(bool enable, TrailStyle? newStyle)
    {
        enable &= m_CPlayer is { m_bMain: true };
        form = newStyle;
        TrailAlpha = 1f;
        trail.Clear();
        trail.Enabled = enable;
        rollTrail.Enabled = false;
        (glow.Enabled, m_fBallGlowScaleRatio) = (enable, 1f);
    }

    /// <summary>Adjusts the width of the trails to the camera's distance.</summary>
    public void RefreshTrail(Vector3 cameraPosition)
    {
        if (!trail.Enabled) return;
        RefreshGlow(cameraPosition);
        float distance = Vector3.Distance(cameraPosition, m_sPosition);
        float width = form?.GetWidth(distance) ?? 0f;
        (trail.StartWidth, trail.EndWidth) = (width, width * 0.5f);
        trail.StartColor = form?.Color.WithAlpha(TrailAlpha) ?? Color.Clear;
        trail.EndColor = trail.StartColor.WithAlpha(0f);
        RefreshRun(RunWidth * TrailStyle.GetDistanceFactor(distance));
    }

    /// <summary>From the first bounce on, the ball leaves a trail on the ground, which disappears when the ball rests.</summary>
    void RefreshRun(float width)
    {
        CPhysics physics = CPhysics.Instance;
        rollTrail.Enabled = physics.IsAfterFirstTerrainBound() && TrailAlpha > 0f;
        trail.Emitting = IsVisible && !rollTrail.Enabled;
        if (IsVisible && !rollTrail.Emitting) rollTrail.Clear(); // a skill has moved the ball elsewhere
        rollTrail.Emitting = IsVisible;
        rollTrail.Lifetime = physics.IsTornadoState() ? RunLifetimeInTornado : RunLifetime;
        (rollTrail.StartWidth, rollTrail.EndWidth) = (width, width);
        rollTrail.StartColor = rollTrail.EndColor = Color.White.WithAlpha(TrailAlpha * TrailAlpha);
    }
}
