using System.Numerics;

namespace Plumefrolic;

/// <summary>What a rolling ball leaves behind: a groove in the sand, a line in the dew of the green.</summary>
public sealed class CBallTrail : SingletonMono<CBallTrail>
{
    const float HALFTHICKNESS = 0.03f;
    const float AboveGround = 0.012f;
    const float FADEOUTTIME = 1f;

    /// <summary>The line must not hide the cup.</summary>
    const float CupFree = 0.2f;

    static readonly Color Sand = Color.Parse("B98F4E").WithAlpha(0.55f);
    static readonly Color Dew = Color.Parse("F6FFE8").WithAlpha(0.35f);

    readonly List<(Vector3 Place, float Alpha)> points = [];
    readonly QuadMesh mesh = new("BallTrail");
    MeshRenderer look = null!;
    Color color;
    int handled;
    float fade;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        look = mesh.ShowOn(Object);
        Enable(false);
    }

    /// <summary>Forgets the last shot's trail and waits for the next one's.</summary>
    public void Enable(bool enable)
    {
        points.Clear();
        (handled, fade, look.Enabled) = (0, 0f, enable);
        mesh.Clear();
        mesh.Show();
    }

    /// <summary>Grows with the ball as it is shown, where it rolls through sand or a putt over the green.</summary>
    public void MakeTrail(CPlayer golfer)
    {
        CPhysics physics = CPhysics.Instance;
        int now = physics.GetCurTraceOffset();
        if (!look.Enabled || now <= handled) return;
        bool sand = IsWithin(now, physics.m_nBunkerRollStartTraceOffset, physics.m_nBunkerRollEndTraceOffset);
        bool green = golfer.IsPutting() && IsWithin(now, physics.m_nGreenRollStartTraceOffset, physics.m_nGreenRollEndTraceOffset);
        if (sand || green)
        {
            if (points.Count == 0) color = green ? Dew : Sand;
            Vector3 ball = physics.m_sBallPosRecord[now];
            float away = CUtil.GetDistXZ(ball, CTerrain.Instance.GetHolePos());
            points.Add((ball with { Y = physics.m_fHeightRecord[now] + AboveGround }, Math.Clamp((away - CupFree) * 50f, 0f, 1f)));
            Build(1f);
        }
        handled = now;
    }

    static bool IsWithin(int sample, int start, int end) => start > 0 && sample >= start && (end == 0 || sample <= end);

    void Build(float seen)
    {
        mesh.Clear();
        for (int i = 1; i < points.Count; i++) mesh.AddStrip(points[i - 1].Place, points[i].Place, HALFTHICKNESS * 2f, At(i - 1), At(i));
        mesh.Show();

        Rgba At(int point) => color.WithAlpha(color.A * seen * (point == 0 || point == points.Count - 1 ? 0f : points[point].Alpha));
    }

    public void FadeOut()
    {
        if (fade <= 0f && points.Count > 0) fade = FADEOUTTIME;
    }

    protected override void OnLateFrame()
    {
        if (fade <= 0f) return;
        fade = MathF.Max(0f, fade - Clock.Delta);
        Build(fade / FADEOUTTIME);
        if (fade <= 0f) points.Clear();
    }
}
