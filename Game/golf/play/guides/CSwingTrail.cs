using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The bright fan between the club's head and the golfer's chest in a good swing. It grows, and then its tail catches up with the head.
/// </summary>
public sealed class CSwingTrail : SingletonMono<CSwingTrail>
{
    const int MaxSamples = 256;

    /// <summary>The number of steps in the arc between two samples.</summary>
    const int VERTICE_MULTIPLIER = 5;

    /// <summary>Seconds from the top of the swing until the fan has its full size.</summary>
    const float EFFECT_TOP_TIME = 0.475f;

    /// <summary>Seconds from the start of a downswing to the ball. In a swing that is staged at length, the fan waits there.</summary>
    const float TimeToBall = 0.33f;

    const float CENTER_RIGHTWARD_OFFSET = -0.1f;
    const float CENTER_UPWARD_OFFSET = 0.75f;

    readonly (Vector3 Head, float Time)[] samples = new (Vector3, float)[MaxSamples];
    readonly QuadMesh mesh = new("SwingTrail");
    MeshRenderer renderer = null!;
    Vector3 m_sPlayerCenterPos;
    int sampleCount;
    float time;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        renderer = mesh.AddRenderer(Object);
        renderer.Enabled = false;
    }

    public void Begin(CPlayer golfer, eIMPACT_ZONE zone)
    {
        (sampleCount, time, renderer.Enabled) = (0, 0f, true);
        m_sPlayerCenterPos = golfer.Transform.Position + Vector3.UnitY * CENTER_UPWARD_OFFSET
            + golfer.Transform.Right * CENTER_RIGHTWARD_OFFSET;
        string material = zone == eIMPACT_ZONE.PERFECT ? "Effects/SwingTrail_perfect" : "Effects/SwingTrail_nice";
        if (Assets.Load<Material>(material) is { } trailMaterial) renderer.Materials = [trailMaterial];
    }

    public void End() => renderer.Enabled = false;

    public void UpdateSwingTrail(Vector3 curclubheadpos, bool isStruck)
    {
        if (!renderer.Enabled || sampleCount == MaxSamples) return;
        time += Clock.Delta;
        float swingTime = isStruck ? time : time = MathF.Min(time, TimeToBall);
        float length = MathF.Min(swingTime, 2f * EFFECT_TOP_TIME - swingTime);
        if (length <= 0f && sampleCount > 0)
        {
            End();
            return;
        }
        samples[sampleCount++] = (curclubheadpos, Clock.Time);
        Build(length);
    }

    void Build(float length)
    {
        mesh.Clear();
        for (int i = 1; i < sampleCount; i++)
            for (int step = 0; Clock.Time - samples[i].Time < length && step < VERTICE_MULTIPLIER; step++)
                mesh.AddBandPiece(GetEdge(i, step / (float)VERTICE_MULTIPLIER, length),
                    GetEdge(i, (step + 1f) / VERTICE_MULTIPLIER, length));
        mesh.Show();
    }

    /// <summary>Between two samples, the head keeps its distance from the chest.</summary>
    QuadMesh.BandEdge GetEdge(int sample, float fraction, float length)
    {
        ((Vector3 from, float begin), (Vector3 to, float end)) = (samples[sample - 1], samples[sample]);
        (from, to) = (from - m_sPlayerCenterPos, to - m_sPlayerCenterPos);
        Vector3 arm = Vector3.Lerp(from, to, fraction);
        if (arm.LengthSquared() > 1e-6f) arm *= BallMaths.Lerp(from.Length(), to.Length(), fraction) / arm.Length();
        float age = Clock.Time - BallMaths.Lerp(begin, end, fraction);
        return new QuadMesh.BandEdge(m_sPlayerCenterPos + arm, m_sPlayerCenterPos, 0.5f,
            Color.White.WithAlpha(Math.Clamp(1f - age / length, 0f, 1f)));
    }
}
