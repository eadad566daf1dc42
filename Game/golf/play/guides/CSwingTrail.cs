using System.Numerics;

namespace Plumefrolic;

/// <summary>The bright arc that the club's head leaves in a good swing.</summary>
public sealed class CSwingTrail : SingletonMono<CSwingTrail>
{
    const int MostSamples = 64;

    /// <summary>Between two samples the arc is bent in so many steps.</summary>
    const int VERTICE_MULTIPLIER = 5;

    const float Lifetime = 0.22f;

    /// <summary>The arc's inner edge lies so far from the head towards the hands.</summary>
    const float Width = 0.4f;

    static readonly Color Perfect = Color.Parse("FFE372");
    static readonly Color Nice = Color.Parse("BDF7E8");

    readonly (Vector3 Head, Vector3 Hand, float Time)[] samples = new (Vector3, Vector3, float)[MostSamples];
    readonly QuadMesh mesh = new("SwingTrail");
    MeshRenderer look = null!;
    Color color;
    int count;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        look = mesh.ShowOn(Object);
        look.Enabled = false;
    }

    public void Begin(eIMPACT_ZONE zone)
    {
        (count, look.Enabled) = (0, true);
        color = zone == eIMPACT_ZONE.PERFECT ? Perfect : Nice;
    }

    public void End() => look.Enabled = false;

    public void UpdateSwingTrail(Vector3 curclubheadpos, Vector3 curlefthandpos)
    {
        if (!look.Enabled) return;
        int old = 0;
        while (old < count && Clock.Time - samples[old].Time > Lifetime) old++;
        if (old == 0 && count == MostSamples) old = 1;
        Array.Copy(samples, old, samples, 0, count -= old);
        samples[count++] = (curclubheadpos, curlefthandpos, Clock.Time);
        Build();
    }

    void Build()
    {
        mesh.Clear();
        for (int i = 1; i < count; i++)
            for (int step = 0; step < VERTICE_MULTIPLIER; step++)
                AddStep(samples[i - 1], samples[i], step / (float)VERTICE_MULTIPLIER, (step + 1f) / VERTICE_MULTIPLIER);
        mesh.Show();
    }

    void AddStep((Vector3 Head, Vector3 Hand, float Time) a, (Vector3 Head, Vector3 Hand, float Time) b, float from, float to)
    {
        (Vector3 outerFrom, Vector3 innerFrom) = Edge(a, b, from);
        (Vector3 outerTo, Vector3 innerTo) = Edge(a, b, to);
        mesh.Add(outerFrom, innerFrom, innerTo, outerTo, Age(from), Age(to));

        Rgba Age(float share) => color.WithAlpha(0.85f * Math.Clamp(1f - (Clock.Time - a.Time - (b.Time - a.Time) * share) / Lifetime, 0f, 1f));
    }

    /// <summary>The head swings about the hands: between two samples it keeps its distance from them.</summary>
    static (Vector3 Outer, Vector3 Inner) Edge((Vector3 Head, Vector3 Hand, float Time) a, (Vector3 Head, Vector3 Hand, float Time) b, float share)
    {
        Vector3 hand = Vector3.Lerp(a.Hand, b.Hand, share);
        (Vector3 armA, Vector3 armB) = (a.Head - a.Hand, b.Head - b.Hand);
        Vector3 arm = Vector3.Lerp(armA, armB, share);
        float length = armA.Length() + (armB.Length() - armA.Length()) * share;
        if (arm.LengthSquared() > 1e-6f) arm *= length / arm.Length();
        return (hand + arm, hand + arm * (1f - Width));
    }
}
