using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>Packs each hole as the scene that the round loads: "C01H01" from courses/c01/hole-01.json.</summary>
sealed class HolePacker : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        foreach (string file in sources.Files("courses", "hole-*.json"))
        {
            string course = Path.GetFileName(Path.GetDirectoryName(file)!).ToUpperInvariant();
            string scene = $"{course}H{Path.GetFileNameWithoutExtension(file)[^2..]}";
            yield return new PackJob($"scene {scene}", 3, [file], context => Pack(context, file, $"Scenes/{scene}.hole"));
        }
    }

    static void Pack(PackContext context, string file, string packed)
    {
        var source = new HoleSource(context, file);
        if (source.Read() is not { } hole) return;
        var design = new HoleDesign(new HoleGround(hole));
        if (!source.Accept(HoleRules.Check(design))) return;
        HoleScene scene = MakeScene(design);
        var faults = new HoleFaults();
        new SceneRules(scene, design.Ground, faults).Check();
        if (!source.Accept(faults)) return;
        var bytes = new MemoryStream();
        scene.Write(bytes);
        context.Write(packed, bytes.ToArray());
    }

    public static HoleScene MakeScene(HoleFile file) => MakeScene(new HoleDesign(new HoleGround(file)));

    static HoleScene MakeScene(HoleDesign design) => new(
        [.. new GroundColliders(design.Ground).Build(), .. new SceneryColliders(design.Ground, design.Trees).Build()],
        [.. Markers(design.Ground)]);

    static IEnumerable<HoleScene.Marker> Markers(HoleGround ground)
    {
        HoleFile hole = ground.File;
        foreach ((string name, Spot tee) in hole.Tees) yield return Marker($"Teeposition/Original/{name}", tee, ground.Aim);
        for (int i = 0; i < hole.Green.Cups.Length; i++) yield return Marker($"Holeposition/Original/H{i + 1}", hole.Green.Cups[i], null);
        if (hole.Waypoints.Length > 0) yield return Marker("waypoint_a", hole.Waypoints[0], hole.Green.At);
        for (int line = 0; line < hole.Fairways.Length; line++)
            for (int i = 0; i < hole.Fairways[line].Length; i++) yield return Marker($"skill_line/{line + 1}/{i + 1}", hole.Fairways[line][i], null);
        yield return Marker("ROUNDRESULT_POS/1", hole.Green.At, hole.Tees["T1"]);

        HoleScene.Marker Marker(string path, Spot at, Spot? aim)
        {
            double heading = aim is { } to ? Math.Atan2(to.X - at.X, to.Z - at.Z) * 180 / Math.PI : 0;
            return new HoleScene.Marker(path, new Vector3((float)at.X, (float)ground.Height(at.X, at.Z), (float)at.Z), (float)heading);
        }
    }
}
