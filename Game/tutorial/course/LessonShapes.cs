using System.Numerics;

namespace Plumefrolic;

/// <summary>The shapes of the marks for lessons. All of them follow the slope of the ground.</summary>
static class LessonShapes
{
    const int Sides = 40;
    const float AboveGround = 0.08f;

    static readonly Color Sun = Color.Parse("FFE372"), Mint = Color.Parse("8DF5DA"), Coral = Color.Parse("FF7A62"),
        Chalk = Color.Parse("FFFBEF");

    public static void Draw(string shape, SceneObject mark)
    {
        switch (shape)
        {
            case "ring":
                Ring(mark, Sun, width: 0.8f, filled: false);
                break;
            case "field":
                Ring(mark, Mint, width: 0.6f, filled: true);
                break;
            case "glow":
                Glow(mark);
                break;
            case "line":
                Line(mark);
                break;
            case "kite":
                Kite(mark);
                break;
            case "arrow":
                mark.Add<QuestGuideOfTarget>();
                break;
        }
    }

    static void Ring(SceneObject mark, Color color, float width, bool filled)
    {
        var mesh = new QuadMesh(mark.Name);
        mesh.ShowOn(mark);
        float radius = mark.Transform.LocalScale.X / 2f;
        for (int i = 0; i < Sides; i++)
        {
            (Vector3 a, Vector3 b) = (Outward(i), Outward(i + 1));
            mesh.Add(At(mark, a * (radius - width)), At(mark, b * (radius - width)), At(mark, b * radius), At(mark, a * radius),
                color.WithAlpha(0.9f));
            for (float inner = 0f; filled && inner < radius - width; inner += 2f)
                mesh.Add(At(mark, a * inner), At(mark, b * inner), At(mark, b * MathF.Min(inner + 2f, radius - width)),
                    At(mark, a * MathF.Min(inner + 2f, radius - width)), color.WithAlpha(0.22f));
        }
        mesh.Show();
    }

    static Vector3 Outward(int side) => new(MathF.Cos(side * MathF.Tau / Sides), 0f, MathF.Sin(side * MathF.Tau / Sides));

    /// <summary>A point on the ground in the mark's local coordinates.</summary>
    static Vector3 At(SceneObject mark, Vector3 offset)
    {
        Vector3 point = CTerrain.Instance.GetTerrainHeightPosition(mark.Transform.Position + offset) + Vector3.UnitY * AboveGround;
        return mark.Transform.ToLocalPoint(point);
    }

    /// <summary>Follows the aim, and therefore can't follow the ground.</summary>
    static void Glow(SceneObject mark)
    {
        var mesh = new QuadMesh(mark.Name);
        mesh.ShowOn(mark);
        for (int i = 0; i < Sides; i++)
        {
            (Vector3 a, Vector3 b) = (Outward(i) / 2f, Outward(i + 1) / 2f);
            Vector3 up = Vector3.UnitY * 0.12f;
            mesh.Add(a, b, b + up, a + up, Sun.WithAlpha(0.8f), Sun.WithAlpha(0f));
        }
        mesh.Show();
    }

    static void Line(SceneObject mark)
    {
        const float Step = 0.25f;
        var mesh = new QuadMesh(mark.Name);
        mesh.ShowOn(mark);
        float length = mark.Transform.LocalScale.Z;
        Vector3 ahead = mark.Transform.Forward, side = mark.Transform.Right * 0.05f;
        for (float at = 0f; at < length; at += Step)
        {
            (Vector3 from, Vector3 to) = (ahead * at, ahead * MathF.Min(at + Step, length));
            mesh.Add(At(mark, from - side), At(mark, from + side), At(mark, to + side), At(mark, to - side), Chalk.WithAlpha(0.85f));
        }
        mesh.Show();
    }

    /// <summary>Floats in the air above the place to aim at.</summary>
    static void Kite(SceneObject mark)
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
