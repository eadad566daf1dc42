using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Draws the aim on the ground: a wide ring for a good shot, a small one for a perfect one, and a pointer that is visible from far away.
/// </summary>
sealed class TargetRings : Component
{
    const int Sides = 48;
    const float AboveGround = 0.06f;

    /// <summary>The thickness of the rings as a fraction of their distance.</summary>
    const float Thickness = 0.004f;

    /// <summary>The rings are redrawn when the camera moves by this fraction of its distance.</summary>
    const float EyeStep = 0.1f;

    /// <summary>The pointer's opacity behind a hill or a tree.</summary>
    const float HiddenAlpha = 0.45f;

    static readonly Color GoodColor = Color.Parse("9AD9F0").WithAlpha(0.55f);
    static readonly Color PerfectColor = Color.Parse("FFE372").WithAlpha(0.9f);

    Ring goodRing = null!;
    Ring perfectRing = null!;
    SceneObject pointer = null!;

    sealed record Ring(SceneObject Object, Mesh Mesh)
    {
        public Vector3 Center;
        public float Radius;
        public Vector3 Eye;
    }

    protected override void OnCreated()
    {
        goodRing = CreateRing("GoodRing", GoodColor);
        perfectRing = CreateRing("PerfectRing", PerfectColor);
        pointer = CreatePointer();
    }

    Ring CreateRing(string name, Color color)
    {
        SceneObject newObject = CreateChild(name);
        var mesh = new Mesh(name, new Vertex[(Sides + 1) * 2], CreateStripIndices());
        MeshRenderer renderer = newObject.Add<MeshRenderer>();
        (renderer.Mesh, renderer.CastsShadow) = (mesh, false);
        renderer.Materials = [new Material("Plain") { Blend = Blend.Alpha, Color = color, TwoSided = true }];
        return new Ring(newObject, mesh);
    }

    SceneObject CreateChild(string name)
    {
        var newObject = new SceneObject(name) { Active = false };
        newObject.Transform.SetParent(Transform, keepWorld: false);
        return newObject;
    }

    static ushort[] CreateStripIndices()
    {
        var indices = new ushort[Sides * 6];
        for (int i = 0; i < Sides; i++)
        {
            ReadOnlySpan<int> corners = [0, 2, 1, 1, 2, 3];
            for (int c = 0; c < 6; c++) indices[i * 6 + c] = (ushort)(i * 2 + corners[c]);
        }
        return indices;
    }

    /// <summary>An arrow that points to the ground, one unit high.</summary>
    SceneObject CreatePointer()
    {
        SceneObject newObject = CreateChild("Pointer");
        var builder = new MeshBuilder();
        Rgba coral = Color.Parse("FF7A62"), cream = Color.Parse("FFF7E6");
        builder.Rod(Vector3.Zero, new Vector3(0f, 0.45f, 0f), 0f, 0.22f, coral, 12);
        builder.Rod(new Vector3(0f, 0.45f, 0f), new Vector3(0f, 0.5f, 0f), 0.22f, 0.2f, cream, 12);
        builder.Rod(new Vector3(0f, 0.5f, 0f), new Vector3(0f, 0.52f, 0f), 0.2f, 0f, cream, 12);
        MeshRenderer renderer = newObject.Add<MeshRenderer>();
        (renderer.Mesh, renderer.CastsShadow) = (builder.Build("Pointer"), false);
        renderer.Materials = [new Material("Plain") { TwoSided = true }];
        MeshRenderer hiddenRenderer = new SceneObject("Hidden").Add<MeshRenderer>();
        hiddenRenderer.Transform.SetParent(newObject.Transform, keepWorld: false);
        (hiddenRenderer.Mesh, hiddenRenderer.CastsShadow) = (renderer.Mesh, false);
        hiddenRenderer.Materials = [new Material("Plain")
        {
            Blend = Blend.Alpha, Color = Color.White.WithAlpha(HiddenAlpha), ShowsThrough = true
        }];
        return newObject;
    }

    public void Show(bool isVisible, bool hasPointer)
    {
        goodRing.Object.Active = perfectRing.Object.Active = isVisible;
        pointer.Active = hasPointer;
    }

    /// <summary>The opacity of the rings, from 1 (solid) to 0 (invisible).</summary>
    public float Alpha
    {
        set
        {
            goodRing.Object.Get<MeshRenderer>()!.Materials[0].Color = GoodColor.WithAlpha(GoodColor.A * value);
            perfectRing.Object.Get<MeshRenderer>()!.Materials[0].Color = PerfectColor.WithAlpha(PerfectColor.A * value);
        }
    }

    public void Place(Vector3 aim, float goodRadius, float perfectRadius, Vector3 cameraPosition)
    {
        DrawRing(goodRing, aim, goodRadius, cameraPosition);
        DrawRing(perfectRing, aim, perfectRadius, cameraPosition);
        // keeps a similar size on the screen
        pointer.Transform.LocalScale = new Vector3(Math.Clamp(Vector3.Distance(cameraPosition, aim) * 0.05f, 0.3f, 8f));
        pointer.Transform.LocalPosition =
            new Vector3(0f, AboveGround + 0.08f * (1f + MathF.Sin(Clock.Time * 4f)) * pointer.Transform.LocalScale.Y, 0f);
    }

    /// <summary>
    /// Makes the ring follow the ground, so that no hill hides a part of it. Because this takes time, small camera movements are ignored.
    /// </summary>
    static void DrawRing(Ring ring, Vector3 center, float radius, Vector3 cameraPosition)
    {
        bool hasEyeMoved = Vector3.Distance(cameraPosition, ring.Eye) > Vector3.Distance(cameraPosition, center) * EyeStep;
        if (ring.Center == center && ring.Radius == radius && !hasEyeMoved) return;
        (ring.Center, ring.Radius, ring.Eye) = (center, radius, cameraPosition);
        CTerrain terrain = CTerrain.Instance;
        for (int i = 0; i <= Sides; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Sides);
            var outward = new Vector3(cos, 0f, sin);
            Vector3 edgePoint = center + outward * radius;
            float height = terrain.GetTerrainHeight(edgePoint) - center.Y + AboveGround;
            float width = Math.Clamp(GroundLine.GetWidth(cameraPosition, edgePoint, outward, Thickness), 0.02f, 0.5f);
            for (int edge = 0; edge < 2; edge++)
            {
                Vector3 point = outward * (radius + (edge - 0.5f) * width);
                ring.Mesh.Vertices[i * 2 + edge] = new Vertex(point with { Y = height }, Vector3.UnitY);
            }
        }
        ring.Mesh.MarkChanged();
    }
}
