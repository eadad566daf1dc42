/*
 * Plans one job per golfer and carries it out: reading the model, manner and movements, baking the
 * clips, then writing the body, the face pictures and the controllers. The order matters, because
 * the controllers are checked against the clips just baked for that golfer. Problems in the
 * sources are collected in the context, and those found before baking end the job early.
 */
namespace Plumefrolic.Content;

/// <summary>Packs the golfers' bodies, their movements, which are text files, and the controllers that switch between movements.</summary>
sealed class GolferPacker : IPacker
{
    const string MovesFolder = GolferFile.Folder + "/moves";
    const string PosesFile = MovesFolder + "/poses.txt";
    const string MannersFile = MovesFolder + "/manners.txt";
    const string EyesFile = GolferFile.Folder + "/eyes.txt";

    /// <summary>The source of each shared controller, and the names by which the game loads it.</summary>
    static readonly (string Source, string[] Packed)[] Controllers =
    [
        (GolferFile.Folder + "/round.controller", ["Animator", "BuiltInTutorial_Animator", "TeamMatch_Animator"]),
        (GolferFile.Folder + "/award.controller", ["Award_Animator"]),
        (GolferFile.Folder + "/lobby.controller", ["OutGame_Animator"]),
    ];

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        // The manners are left out because they have their own format, which GolferManner reads.
        string[] moves = [PosesFile, .. sources.Files(MovesFolder, "*.txt").Except([PosesFile, MannersFile])]; // the others use the poses
        // Names the files that Pack reads besides the golfer's own; one that Pack starts to read
        // belongs here too.
        string[] shared = [.. Controllers.Select(controller => controller.Source), MannersFile, EyesFile, .. moves];
        return GolferFile.All(sources).Select(golfer =>
            new PackJob(golfer.FineFile, 13 + ModelFile.Version, [.. golfer.Files, .. shared], context => Pack(context, golfer, moves)));
    }

    static void Pack(PackContext context, GolferFile golfer, string[] moves)
    {
        Model golferModel = golfer.Read(context);
        GolferManner manner = GolferManner.Read(context, MannersFile, golfer.Name);
        IReadOnlyList<GolferMove> parsedMoves = new GolferMoveParser(context, golfer.Name).Read(moves);
        // The parser skips faulty lines, so after an error the movements may lack keys and aren't
        // worth baking.
        if (context.Errors.Count > 0) return;
        string path = string.Format(PathData.CHARACTER_BASE_PATH, golfer.Name) + golfer.Name;
        ModelClip[] clips = GolferBaker.Bake(golferModel, manner, parsedMoves);
        // Baking gets the whole model, but the output omits the golfer's own clothes: a mesh
        // called "D01M001BODY" is left out here.
        ModelOutput.Write(context, path + "BASE", golferModel, [.. golferModel.Meshes.Where(part => !GolferFile.IsCostume(part.Mesh.Name))],
            clips);
        foreach ((string name, byte[] face) in EyeColors.Read(context, EyesFile).Paint(golfer.Name, golferModel.Picture))
            context.Write($"{path}{name}.png", face);
        // Three sources become five files per golfer, with names that end like
        // "D01_Animator.controller".
        foreach ((string source, string[] packed) in Controllers)
            PackController(context, source, clips, packed.Select(target => $"{path}_{target}.controller"));
    }

    /// <summary>
    /// The controller is parsed only to check it; its result is dropped and the source's bytes are
    /// written unchanged under each target name. Faults become errors of the job but don't stop the
    /// writing.
    /// </summary>
    static void PackController(PackContext context, string source, ModelClip[] clips, IEnumerable<string> targets)
    {
        ComponentTypes.AddAssembly(typeof(GameLayers).Assembly);
        var faults = new List<TemplateFault>();
        // The callback tells the reader whether this golfer has a clip, so a shared controller can
        // pass for one golfer and fail for another.
        ControllerFile.Read(source, context.ReadText(source), faults, clip => Array.Exists(clips, known => known.Name == clip));
        foreach (TemplateFault fault in faults) context.Error(fault.File, fault.Line, fault.Message);
        foreach (string target in targets) context.Write(target, context.ReadBytes(source));
    }
}
