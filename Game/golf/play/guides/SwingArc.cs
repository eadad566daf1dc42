using System.Numerics;

namespace Plumefrolic;

/// <summary>A band of light that sweeps around its object as soon as it is shown, like a club around a golfer.</summary>
public sealed class SwingArc : Component
{
    const int Pieces = 48;

    /// <summary>The centre of the circle and its lowest point, in metres from the object.</summary>
    public Vector3 Middle;
    public Vector3 Lowest;

    /// <summary>The start and the end of the light, in degrees from the lowest point towards the object's right.</summary>
    public float From;
    public float To;

    /// <summary>The duration of the sweep, and of the fade of each piece, in seconds.</summary>
    public float Sweep = 0.2f;
    public float Fade = 0.3f;

    /// <summary>The width of the band as a fraction of the radius.</summary>
    public float Width = 0.3f;

    public Color Color;

    readonly QuadMesh mesh = new("SwingArc");
    float time;

    protected override void OnCreated()
    {
        MeshRenderer renderer = mesh.AddRenderer(Object);
        if (Assets.Load<Material>("Effects/SwingTrail_nice")?.Copy() is not { } light) return;
        light.Color = Color;
        renderer.Materials = [light];
    }

    protected override void OnEnabled()
    {
        time = 0f;
        mesh.Clear();
        mesh.Show();
    }

    protected override void OnLateFrame()
    {
        time += Clock.Delta;
        mesh.Clear();
        for (int i = 0; i < Pieces && (i + 1f) / Pieces * Sweep <= time; i++)
            mesh.AddBandPiece(EdgeAt((float)i / Pieces), EdgeAt((i + 1f) / Pieces));
        mesh.Show();
    }

    QuadMesh.BandEdge EdgeAt(float fraction)
    {
        (float sin, float cos) = MathF.SinCos(BallMaths.Lerp(From, To, fraction) * CConst.D2R);
        Vector3 down = Lowest - Middle;
        Vector3 arm = down * cos + Vector3.UnitX * (down.Length() * sin);
        float alpha = Math.Clamp(1f - (time - fraction * Sweep) / Fade, 0f, 1f);
        return new QuadMesh.BandEdge(Middle + arm, Middle + arm * (1f - Width), 0.5f, Color.White.WithAlpha(alpha));
    }
}
