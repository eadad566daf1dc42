using System.Numerics;

namespace Plumefrolic;

/// <summary>The shapes of the marks for lessons. All of them follow the slope of the ground.</summary>
static class LessonShapes
{
    const int Sides = 40;
    const float HeightAboveGround = 0.08f;

    static readonly Color Sun = Color.Parse("FFE372"), Mint = Color.Parse("8DF5DA"), Coral = Color.Parse("FF7A62"),
        Chalk = Color.Parse("FFFBEF");

    public static void Draw(string shape, SceneObject mark)
    {
        switch (shape)
        {
            case "ring":
                DrawRing(mark, Sun, width: 0.8f, filled: false);
                break;
            case "field":
                DrawRing(mark, Mint, width: 0.6f, filled: true);
                break;
            case "glow":
                DrawGlow(mark);
                break;
            case "line":
                DrawLine(mark);
                break;
            case "kite":
                DrawKite(mark);
                break;
            case "arrow":
                mark.Add<QuestGuideOfTarget>();
                break;
        }
    }

    static void DrawRing(SceneObject mark, Color color, float width, bool filled)
    {
        var mesh = new QuadMesh(mark.Name);
        mesh.AddRenderer(mark);
        float radius = mark.Transform.LocalScale.X / 2f;
        for (int i = 0; i < Sides; i++)
        {
            (Vector3 start, Vector3 end) = (GetDirection(i), GetDirection(i + 1));
            mesh.Add(GetGroundPoint(mark, start * (radius - width)), GetGroundPoint(mark, end * (radius - width)),
                GetGroundPoint(mark, end * radius), GetGroundPoint(mark, start * radius),
                color.WithAlpha(0.9f));
            for (float inner = 0f; filled && inner < radius - width; inner += 2f)
                mesh.Add(GetGroundPoint(mark, start * inner), GetGroundPoint(mark, end * inner),
                    GetGroundPoint(mark, end * MathF.Min(inner + 2f, radius - width)),
                    GetGroundPoint(mark, start * MathF.Min(inner + 2f, radius - width)), color.WithAlpha(0.22f));
        }
        mesh.Show();
    }

    static Vector3 GetDirection(int side) => new(MathF.Cos(side * MathF.Tau / Sides), 0f, MathF.Sin(side * MathF.Tau / Sides));

    /// <summary>A point on the ground in the mark's local coordinates.</summary>
    static Vector3 GetGroundPoint(SceneObject mark, Vector3 offset)
    {
        Vector3 point = Terrain.GetTerrainHeightPosition(mark.Transform.Position + offset) + Vector3.UnitY * HeightAboveGround;
        return mark.Transform.ToLocalPoint(point);
    }

    /// <summary>Follows the aim, and therefore can't follow the ground.</summary>
    static void DrawGlow(SceneObject mark)
    {
        var mesh = new QuadMesh(mark.Name);
        mesh.AddRenderer(mark);
        for (int i = 0; i < Sides; i++)
        {
            (Vector3 start, Vector3 end) = (GetDirection(i) / 2f, GetDirection(i + 1) / 2f);
            Vector3 up = Vector3.UnitY * 0.12f;
            mesh.Add(start, end, end + up, start + up, Sun.WithAlpha(0.8f), Sun.WithAlpha(0f));
        }
        mesh.Show();
    }

    static void DrawLine(SceneObject mark)
    {
        const float Step = 0.25f;
        var mesh = new QuadMesh(mark.Name);
        mesh.AddRenderer(mark);
        float length = mark.Transform.LocalScale.Z;
        Vector3 forward = mark.Transform.Forward, side = mark.Transform.Right * 0.05f;
        for (float distance = 0f; distance < length; distance += Step)
        {
            (Vector3 from, Vector3 to) = (forward * distance, forward * MathF.Min(distance + Step, length));
            mesh.Add(GetGroundPoint(mark, from - side), GetGroundPoint(mark, from + side), GetGroundPoint(mark, to + side),
                GetGroundPoint(mark, to - side), Chalk.WithAlpha(0.85f));
        }
        mesh.Show();
    }

    /// <summary>Floats in the air above the place to aim at.</summary>
    static void DrawKite(SceneObject mark)
    {
        var kite = new SceneObject("kite");
        kite.Transform.SetParent(mark.Transform, keepWorld: false);
        float size = mark.Transform.LocalScale.X;
        kite.Transform.LocalScale = new Vector3(1f / size, 1f, 1f / size);
        var builder = new MeshBuilder();
        Vector3 center = Vector3.UnitY * 14f;
        builder.Rod(Vector3.Zero, center, 0.06f, 0.06f, Chalk, 5);
        builder.Rod(center - Vector3.UnitY * 3f, center, 0f, 2.2f, Coral, 4);
        builder.Rod(center, center + Vector3.UnitY * 1.8f, 2.2f, 0f, Sun, 4);
        MeshRenderer renderer = kite.Add<MeshRenderer>();
        (renderer.Mesh, renderer.CastsShadow) = (builder.Build("kite"), false);
        renderer.Materials = [new Material("Plain") { TwoSided = true }];
    }
}
