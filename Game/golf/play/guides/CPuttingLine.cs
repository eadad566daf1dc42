using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The aiming line of a putt: arrows that run over the green from the ball to the aim. Their colour says whether the putt is about as long as
/// it should be; the harder it is hit, the faster they run.
/// </summary>
public sealed class CPuttingLine : SingletonMono<CPuttingLine>
{
    /// <summary>The ground is measured at every step of so many metres.</summary>
    const float Step = 0.2f;
    const float AboveGround = 0.03f;

    const float ArrowGap = 0.5f;
    const float ArrowHalfWidth = 0.1f;
    const float ArrowLength = 0.13f;
    const float ArrowWeight = 0.09f;

    /// <summary>The golfer wants to see the ball, so the line begins a little before it.</summary>
    const float NearBall = 0.3f;

    const float UV_ANIMATION_SPEED_MIN = 0.1f;
    const float UV_ANIMATION_SPEED_MAX = 0.3f;
    const float UV_DIST_RATIO_MIN = 0.5f;
    const float UV_DIST_RATIO_MAX = 1.5f;

    /// <summary>Arrows pass a gap in a second at speed 1.</summary>
    const float GapsPerSpeed = 4f;

    static readonly Color Fits = Color.Parse("8DF5DA");
    static readonly Color Off = Color.Parse("FF8E78");

    readonly List<Vector3> ground = [];
    readonly QuadMesh arrows = new("PuttingLine");
    MeshRenderer look = null!;
    Color tint;
    float speed;
    float scrolled;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        look = arrows.ShowOn(Object);
        look.Enabled = false;
    }

    public void Enable(bool enable) => look.Enabled = enable;

    /// <param name="distratio">How long the putt is, compared with what it takes to the cup.</param>
    public void SetPuttingLine(Vector3 ballpos, Vector3 targetpos, float distratio, bool isAutoPlaying)
    {
        tint = isAutoPlaying ? Color.White : distratio is >= 0.9f and < 1.1f ? Fits : Off;
        speed = UV_ANIMATION_SPEED_MIN + (UV_ANIMATION_SPEED_MAX - UV_ANIMATION_SPEED_MIN) * Math.Clamp(distratio, UV_DIST_RATIO_MIN, UV_DIST_RATIO_MAX);
        Measure(ballpos, targetpos);
    }

    void Measure(Vector3 ball, Vector3 aim)
    {
        CTerrain terrain = CTerrain.Instance;
        Vector3 cup = terrain.GetHolePos();
        float rim = terrain.GetHoleRadius(cup) + 0.05f;
        Vector3 ahead = BallMaths.UnitXZ(aim - ball);
        float length = CUtil.GetDistXZ(ball, aim);
        ground.Clear();
        for (float at = 0f; at < length + Step; at += Step)
        {
            Vector3 point = ball + ahead * MathF.Min(at, length);
            float height = CUtil.GetDistXZ(point, cup) < rim ? terrain.GetHoleHeightOut() : terrain.GetTerrainHeight(point);
            ground.Add(point with { Y = height + AboveGround });
        }
    }

    /// <summary>The arrows stand still while the player watches the gauge.</summary>
    protected override void OnLateFrame()
    {
        if (!look.Enabled) return;
        if (CEngine.Instance?.IsGaugeRunState() != true) scrolled = (scrolled + speed * GapsPerSpeed * Clock.Delta) % 1f;
        arrows.Clear();
        float length = (ground.Count - 1) * Step;
        for (float at = scrolled * ArrowGap; at < length; at += ArrowGap) AddArrow(at, length);
        arrows.Show();
    }

    void AddArrow(float at, float length)
    {
        int index = Math.Min((int)(at / Step), ground.Count - 2);
        (Vector3 from, Vector3 to) = (ground[index], ground[index + 1]);
        if (Vector3.DistanceSquared(from, to) < 1e-6f) return;
        Vector3 ahead = Vector3.Normalize(to - from);
        Vector3 side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, ahead)) * ArrowHalfWidth;
        Vector3 tip = Vector3.Lerp(from, to, at / Step - index) + ahead * (ArrowLength / 2f);
        Vector3 wing = tip - ahead * ArrowLength;
        Vector3 weight = ahead * ArrowWeight;
        float seen = Math.Clamp((at - NearBall) / NearBall, 0f, 1f) * Math.Clamp((length - at) / ArrowGap, 0f, 1f);
        Rgba color = tint.WithAlpha(0.9f * seen);
        arrows.Add(tip, tip - weight, wing - weight + side, wing + side, color);
        arrows.Add(tip, tip - weight, wing - weight - side, wing - side, color);
    }
}
