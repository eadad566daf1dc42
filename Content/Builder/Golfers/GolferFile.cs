using System.Text.RegularExpressions;

namespace Plumefrolic.Content;

/// <summary>
/// A golfer as a glTF file, which any modelling program can open: "D01.glb", and a version with fewer triangles for distant views. Meshes
/// with a costume's name are the golfer's own clothes; all others are the body.
/// </summary>
/// <param name="CoarseFile">The file with the coarse meshes, if there is one.</param>
sealed partial record GolferFile(string FineFile, string? CoarseFile)
{
    public const string Folder = "characters";

    const string CoarseSuffix = "_FAR.glb";

    [GeneratedRegex(@"^D\d\d(?<model>M\d\d\d)(?<slot>BODY|HAIR)$")]
    private static partial Regex CostumeName { get; }

    public static IEnumerable<GolferFile> All(SourceFolder sources)
    {
        List<string> files = [.. sources.Files(Folder, "D*.glb")];
        return files.Where(file => !file.EndsWith(CoarseSuffix, StringComparison.Ordinal))
            .Select(file => new GolferFile(file, files.Find(other => other == file.Replace(".glb", CoarseSuffix))));
    }

    public static bool IsCostume(string mesh) => CostumeName.IsMatch(mesh);

    public string Name => Path.GetFileNameWithoutExtension(FineFile);

    public IEnumerable<string> Files => CoarseFile is null ? [FineFile] : [FineFile, CoarseFile];

    public Model Read(PackContext context)
    {
        Model golferModel = new GltfReader(context.ReadBytes(FineFile), Name).Read();
        ModelMesh[] coarse = CoarseFile is null ? [] : new GltfReader(context.ReadBytes(CoarseFile), Name).Read().Meshes;
        foreach (ModelMesh part in golferModel.Meshes)
        {
            if (part.Mesh.Name.EndsWith("BODY", StringComparison.Ordinal)) TrouserNormals.FaceForward(part.Mesh, golferModel.Bones);
            if (part.Mesh.Shapes.Length == 0) part.Mesh.Coarse = Array.Find(coarse, other => other.Mesh.Name == part.Mesh.Name)?.Mesh;
        }
        return golferModel;
    }
}
