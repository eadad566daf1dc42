using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Marks the result of the aimed shot on the ground: a dot in a pulsing ring, and for a bounce an arrow in the direction in which the ball
/// continues.
/// </summary>
sealed class LandingMark : Component
{
    const int Sides = 32;

    readonly QuadMesh mesh = new("LandingMark");
    Vector3 position;

    protected override void OnCreated()
    {
        MeshRenderer renderer = mesh.AddRenderer(Object);
        renderer.Materials[0].WritesDepth = false;
        Object.Active = false;
    }

    public void Draw(Color color, bool hasArrow)
    {
        Rgba vertexColor = color.WithAlpha(0.95f);
        for (int i = 0; i < Sides; i++)
        {
            (Vector3 from, Vector3 to) = (OnCircle(i), OnCircle(i + 1));
            mesh.Add(from * 0.8f, to * 0.8f, to, from, vertexColor);
            mesh.Add(Vector3.Zero, Vector3.Zero, to * 0.3f, from * 0.3f, vertexColor);
        }
        var tip = new Vector3(0f, 0f, 1.7f);
        if (hasArrow) mesh.Add(tip, tip, new Vector3(0.4f, 0f, 1.2f), new Vector3(-0.4f, 0f, 1.2f), vertexColor);
        mesh.Show();
    }

    static Vector3 OnCircle(int side)
    {
        (float sin, float cos) = MathF.SinCos(side * MathF.Tau / Sides);
        return new Vector3(cos, 0f, sin);
    }

    /// <param name="forward">The horizontal direction in which the ball arrives.</param>
    public void Show(Vector3 point, Vector3 forward)
    {
        Object.Active = true;
        position = point;
        Terrain.GetTerrainInfo(point, out float height, out Vector3 normal, out _, out _);
        Transform.Position = point with { Y = MathF.Max(point.Y - pv.CConst.BALL_RADIUS, height) } + normal * 0.05f;
        Vector3 slopeDirection = forward - normal * Vector3.Dot(forward, normal);
        if (slopeDirection.LengthSquared() > 1e-10f) Transform.LookAt(Transform.Position + slopeDirection, normal);
    }

    public void Hide() => Object.Active = false;

    /// <summary>Scales the mark so that it keeps its size on the screen, and lets it pulse.</summary>
    public void Refresh(Vector3 cameraPosition)
    {
        float pulse = 1f + 0.12f * MathF.Sin(Clock.Time * 5f);
        Transform.LocalScale = new Vector3(Math.Clamp(Vector3.Distance(cameraPosition, position) * 0.015f, 0.12f, 4f) * pulse);
    }
}
