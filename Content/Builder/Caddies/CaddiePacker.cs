/*
 * Plans one job for each caddie file; the job writes the body model, a model of each outfit placed
 * on that caddie, and a copy of the animator controller. Pack reads the caddie and the movements
 * first: the body needs both, the outfits need the caddie's hat and chest positions, and the
 * controller is checked against the names of the movements. Meshes come from CaddieMesher, clips
 * from CaddiePoser and the face picture from CaddieFacePainter.
 */
namespace Plumefrolic.Content;

/// <summary>
/// Builds the caddies from their text files: a body with a face and all movements, and outfits fitted to each caddie. The number in an
/// outfit's name is that of its model; 0 is the caddie's own.
/// </summary>
sealed class CaddiePacker : IPacker
{
    const string Folder = "caddies";
    const string MovesFile = Folder + "/moves.txt";
    const string ControllerPath = Folder + "/caddie.controller";

    const float FineCell = 0.0075f;

    /// <summary>Finer than a caddie's cells, for buckles and ribbons.</summary>
    const float OutfitCell = 0.006f;

    /// <summary>Tolerance for the coarse meshes, in metres.</summary>
    const float CoarseTolerance = 0.0016f;

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        string[] outfits = [.. sources.Files(Folder + "/outfits", "*.txt")];
        // The pattern leaves out moves.txt, which is no caddie. The job lists the movements, the
        // controller and the outfits beside its own file because Pack reads them all.
        foreach (string file in sources.Files(Folder, "P*.txt"))
            yield return new PackJob(file, 7 + ModelFile.Version, [file, MovesFile, ControllerPath, .. outfits],
                context => Pack(context, file, outfits));
    }

    static void Pack(PackContext context, string file, string[] outfits)
    {
        string name = Path.GetFileNameWithoutExtension(file);
        CaddieDesign caddie = new CaddieParser(file, context).Read();
        List<CaddieMove> moves = CaddieMoveParser.Read(context, MovesFile);
        // An error found so far, in the caddie or the movements, skips the body, so that none is
        // built from text that was only partly understood.
        if (caddie.Face is not { } face) context.Error(file, 1, "the caddie has no face.");
        else if (context.Errors.Count == 0) PackBody(context, name, caddie, face, moves);
        foreach (string outfitFile in outfits) PackOutfit(context, name, caddie, outfitFile);

        var faults = new List<TemplateFault>();
        // The controller is parsed just to find faults, with the movements telling which clips
        // exist. What gets written afterwards is the file's own bytes.
        ControllerFile.Read(ControllerPath, context.ReadText(ControllerPath), faults, clip => moves.Exists(move => move.Name == clip));
        foreach (TemplateFault fault in faults) context.Error(fault.File, fault.Line, fault.Message);
        context.Write(string.Format(PathData.PET_PATH, name) + name + "_Animator.controller", context.ReadBytes(ControllerPath));
    }

    static void PackBody(PackContext context, string name, CaddieDesign caddie, CaddieFace face, List<CaddieMove> moves)
    {
        var mesher = new CaddieMesher(caddie.Skins);
        Mesh body = mesher.Build(name + "BODY", FineCell);
        // Thinning needs the mesher that built the mesh, because it looks for borders between the
        // same skins.
        body.Coarse = mesher.Thin(body, CoarseTolerance);
        ModelMesh[] meshes =
        [
            new ModelMesh(body, Bone: -1, MeshColorSource.Vertices),
            new ModelMesh(mesher.BuildFace(name + "FACE", face), Bone: -1, MeshColorSource.Overlay),
        ];
        ModelClip[] clips = [.. moves.Select(CaddiePoser.Bake)];
        Write(context, name, "BASE", new Model(name, CaddieSkeleton.Bones, meshes, clips, new CaddieFacePainter(face).Paint()));
    }

    static void PackOutfit(PackContext context, string name, CaddieDesign caddie, string outfitFile)
    {
        string part = Path.GetFileNameWithoutExtension(outfitFile);
        CaddieDesign design = new CaddieParser(outfitFile, context).Read();
        // The file name decides the place: names ending in HEAD, in capitals, go where hats sit,
        // and others go on the chest.
        bool onHead = part.EndsWith("HEAD", StringComparison.Ordinal);
        (var point, float size) = onHead ? (caddie.HatPosition, caddie.HatSize) : (caddie.ChestPosition, caddie.ChestSize);
        var mesher = new CaddieMesher([.. design.Skins.Select(skin => skin.PlacedAt(point, size))]);
        Mesh mesh = mesher.Build(name + part, OutfitCell);
        mesh.Coarse = mesher.Thin(mesh, CoarseTolerance);
        ModelMesh[] meshes = [new ModelMesh(mesh, Bone: -1, MeshColorSource.Vertices)];
        // An outfit has the same bones as the body, but no clips and no picture.
        Write(context, name, part, new Model(name + part, CaddieSkeleton.Bones, meshes, [], []));
    }

    static void Write(PackContext context, string name, string part, Model model) =>
        context.Write(string.Format(PathData.PET_PATH, name) + $"Model_pre/{name}{part}.model", ModelFile.Write(model));
}
