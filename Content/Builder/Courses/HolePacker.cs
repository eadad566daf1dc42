namespace Plumefrolic.Content;

/// <summary>Packs each hole as the scene that the round loads: "C01H01" from courses/c01/hole-01.json.</summary>
public sealed class HolePacker : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        foreach (string file in sources.Files("courses", "hole-*.json"))
            yield return new PackJob($"scene {GetScene(file)}", 14 + HoleScene.Version, [file, CourseFile.PathFor(file)],
                context => Pack(context, file, $"Scenes/{GetScene(file)}.hole"));
    }

    public static string GetScene(string file) =>
        $"{Path.GetFileName(Path.GetDirectoryName(file)!).ToUpperInvariant()}H{Path.GetFileNameWithoutExtension(file)[^2..]}";

    static void Pack(PackContext context, string file, string packedFile)
    {
        var source = new HoleSource(context, file);
        if (source.Read() is not { } hole) return;
        var design = new HoleDesign(new HoleGround(hole));
        if (!source.Accept(HoleRules.Check(design))) return;
        HoleScene scene = CreateScene(design, CourseFile.Parse(context.ReadText(CourseFile.PathFor(file))));
        var faults = new HoleFaults();
        new SceneRules(scene, design.Ground, faults).Check();
        if (!source.Accept(faults)) return;
        var bytes = new MemoryStream();
        scene.Write(bytes);
        context.Write(packedFile, bytes.ToArray());
    }

    internal static HoleScene CreateScene(HoleFile file, CourseFile course) => CreateScene(new HoleDesign(new HoleGround(file)), course);

    static HoleScene CreateScene(HoleDesign design, CourseFile course)
    {
        var obstacles = new SceneryColliders(design.Ground, design.Trees, new TeeGarden(design.Ground, course.Tees));
        HoleScene.Collider[] colliders = [.. new GroundColliders(design.Ground).Build(), .. obstacles.Build()];
        return new HoleScene(colliders, [.. new HoleMarkers(design.Ground).All()])
        {
            Trees = [.. colliders.GroupBy(static collider => collider.Layer).Select(static layer => (layer.Key, TriangleTreePlan.Create(
                [.. layer.SelectMany(static collider => collider.Triangles.Select(corner => collider.Corners[corner]))])))],
        };
    }
}
