using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Marks the result of the aimed shot on the ground: a dot in a pulsing ring, and for a bounce an arrow in the direction in which the ball
/// continues.
/// </summary>
sealed class LandingMark : Component
{
    const int Sides = 32;

    readonly QuadMesh shape = new("LandingMark");
    Vector3 place;

    protected override void OnCreated()
    {
        MeshRenderer look = shape.ShowOn(Object);
        look.Materials[0].WritesDepth = false;
        Object.Active = false;
    }

    public void Draw(Color color, bool points)
    {
        Rgba ink = color.WithAlpha(0.95f);
        for (int i = 0; i < Sides; i++)
        {
            (Vector3 from, Vector3 to) = (OnCircle(i), OnCircle(i + 1));
            shape.Add(from * 0.8f, to * 0.8f, to, from, ink);
            shape.Add(Vector3.Zero, Vector3.Zero, to * 0.3f, from * 0.3f, ink);
        }
        var tip = new Vector3(0f, 0f, 1.7f);
        if (points) shape.Add(tip, tip, new Vector3(0.4f, 0f, 1.2f), new Vector3(-0.4f, 0f, 1.2f), ink);
        shape.Show();
    }

    static Vector3 OnCircle(int side)
    {
        (float sin, float cos) = MathF.SinCos(side * MathF.Tau / Sides);
        return new Vector3(cos, 0f, sin);
    }

    /// <param name="ahead">The horizontal direction in which the ball arrives.</param>
    public void Show(Vector3 at, Vector3 ahead)
    {
        Object.Active = true;
        place = at;
        CTerrain.Instance.GetTerrainInfo(at, out float height, out Vector3 normal, out _, out _);
        Transform.Position = at with { Y = MathF.Max(at.Y - pv.CConst.BALL_RADIUS, height) } + normal * 0.05f;
        Vector3 along = ahead - normal * Vector3.Dot(ahead, normal);
        if (along.LengthSquared() > 1e-10f) Transform.LookAt(Transform.Position + along, normal);
    }

    public void Hide() => Object.Active = false;

    /// <summary>Keeps its size on the screen.</summary>
    public void Refresh(Vector3 eye)
    {
        float breath = 1f + 0.12f * MathF.Sin(Clock.Time * 5f);
        Transform.LocalScale = new Vector3(Math.Clamp(Vector3.Distance(eye, place) * 0.015f, 0.12f, 4f) * breath);
    }
}
