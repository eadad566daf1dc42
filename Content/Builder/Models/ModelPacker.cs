using System.Text.RegularExpressions;
using Engine;

namespace Plumefrolic.Content;

/// <summary>
/// Packs golfers, what they wear and their clubs from glTF files, which any modelling program can open. A mesh with a costume's name
/// becomes a model of its own, on the same bones, so that the game can change it; all else is the golfer's body. Its movements are texts.
/// </summary>
sealed partial class ModelPacker : IPacker
{
    const string Folder = "characters";

    /// <summary>"D01_FAR.glb" holds the coarse meshes of "D01.glb".</summary>
    const string FarMark = "_FAR.glb";

    const string TemplateMark = "_pre";
    const string Moves = Folder + "/moves";
    const string Poses = Moves + "/poses.txt";
    const string Manners = Moves + "/manners.txt";

    /// <summary>The controllers of all golfers, and the names by which the game asks for them.</summary>
    static readonly (string Source, string[] Packed)[] Controllers =
    [
        ("round", ["Animator", "BuiltInTutorial_Animator", "Award_Animator", "TeamMatch_Animator"]),
        ("lobby", ["OutGame_Animator"]),
    ];

    [GeneratedRegex(@"^(?<golfer>D\d\d)(?<model>M\d\d\d)(BODY|HAIR|GLASS|BACK)$")]
    private static partial Regex CostumeName { get; }

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        List<string> files = [.. sources.Files(Folder, "*.glb")];
        string[] shared = [.. Controllers.Select(controller => SourceOf(controller.Source)), Manners, .. MoveFiles(sources)];
        foreach (string file in files)
        {
            if (file.EndsWith(FarMark, StringComparison.Ordinal)) continue;
            string? far = files.Find(other => other == file.Replace(".glb", FarMark));
            string[] inputs = far is null ? [file] : [file, far, .. shared];
            yield return new PackJob(file, 7, inputs, context => Pack(context, file, far, MoveFiles(sources)));
        }
    }

    /// <summary>Poses first, for the others use them.</summary>
    static IEnumerable<string> MoveFiles(SourceFolder sources) =>
        sources.Files(Moves, "*.txt").Where(file => file != Manners).OrderBy(file => file != Poses);

    static string SourceOf(string controller) => $"{Folder}/{controller}.controller";

    static void Pack(PackContext context, string file, string? far, IEnumerable<string> moves)
    {
        string name = Path.GetFileNameWithoutExtension(file);
        Model whole = new GltfReader(context.ReadBytes(file), name).Read();
        if (far is not null) AddCoarse(whole, new GltfReader(context.ReadBytes(far), name).Read());
        foreach (ModelMesh part in whole.Meshes)
            if (part.Mesh.Name.EndsWith("BODY", StringComparison.Ordinal)) TrouserLight.Calm(part.Mesh, whole.Bones);
        var body = new List<ModelMesh>();
        foreach (ModelMesh part in whole.Meshes)
        {
            if (CostumeName.Match(part.Mesh.Name) is not { Success: true } costume)
            {
                body.Add(part);
                continue;
            }
            string folder = string.Format(PathData.CHARACTER_RESOURCE_PATH, costume.Groups["golfer"], costume.Groups["model"]);
            Write(context, folder + part.Mesh.Name, whole, [part], []);
        }
        if (name.StartsWith("CLUB_", StringComparison.Ordinal))
        {
            Write(context, string.Format(PathData.CLUB_PATH, name["CLUB_".Length..]) + name, whole, [.. body], []);
        }
        else
        {
            string folder = string.Format(PathData.CHARACTER_BASE_PATH, name);
            GolferManner manner = GolferManner.Read(context, Manners, name);
            IReadOnlyList<GolferMove> read = new GolferMoveText(context, name).Read(moves);
            if (context.Errors.Count > 0) return;
            Movement[] clips = GolferBaker.Bake(whole, manner, read);
            Write(context, folder + name + "BASE", whole, [.. body], clips);
            foreach ((string source, string[] packed) in Controllers)
                PackController(context, SourceOf(source), clips, packed.Select(target => $"{folder}{name}_{target}.controller"));
        }
    }

    static void AddCoarse(Model fine, Model coarse)
    {
        foreach (ModelMesh far in coarse.Meshes)
            if (Array.Find(fine.Meshes, part => part.Mesh.Name == far.Mesh.Name) is { Mesh.Shapes.Length: 0 } near)
                near.Mesh.Coarse = far.Mesh;
    }

    static void Write(PackContext context, string path, Model whole, ModelMesh[] meshes, Movement[] clips)
    {
        byte[] picture = meshes.Any(part => part.Paint != MeshPaint.Vertices) ? whole.Picture : [];
        var model = new Model(Path.GetFileName(path), whole.Bones, meshes, clips, picture);
        context.Write(path + TemplateMark + ".model", ModelFile.Write(model));
    }

    static void PackController(PackContext context, string source, Movement[] clips, IEnumerable<string> targets)
    {
        ComponentTypes.AddAssembly(typeof(GameLayers).Assembly);
        var faults = new List<TemplateFault>();
        ControllerFile.Read(source, context.ReadText(source), faults, clip => Array.Exists(clips, known => known.Name == clip));
        foreach (TemplateFault fault in faults) context.Error(fault.File, fault.Line, fault.Message);
        foreach (string target in targets) context.Write(target, context.ReadBytes(source));
    }
}
