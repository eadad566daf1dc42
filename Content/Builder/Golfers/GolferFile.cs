using System.Text.RegularExpressions;

namespace Plumefrolic.Content;

/// <summary>
/// A golfer as a glTF file, which any modelling program can open: "D01.glb", and a version with fewer triangles for distant views. Meshes
/// with a costume's name are the golfer's own clothes; all others are the body.
/// </summary>
/// <param name="Far">The file with the coarse meshes, if there is one.</param>
sealed partial record GolferFile(string Near, string? Far)
{
    public const string Folder = "characters";

    const string FarSuffix = "_FAR.glb";

    [GeneratedRegex(@"^D\d\d(?<model>M\d\d\d)(?<slot>BODY|HAIR)$")]
    private static partial Regex CostumeName { get; }

    public static IEnumerable<GolferFile> All(SourceFolder sources)
    {
        List<string> files = [.. sources.Files(Folder, "D*.glb")];
        return files.Where(file => !file.EndsWith(FarSuffix, StringComparison.Ordinal))
            .Select(file => new GolferFile(file, files.Find(other => other == file.Replace(".glb", FarSuffix))));
    }

    public static bool IsCostume(string mesh) => CostumeName.IsMatch(mesh);

    public string Name => Path.GetFileNameWithoutExtension(Near);

    public IEnumerable<string> Files => Far is null ? [Near] : [Near, Far];

    public Model Read(PackContext context)
    {
        Model whole = new GltfReader(context.ReadBytes(Near), Name).Read();
        ModelMesh[] coarse = Far is null ? [] : new GltfReader(context.ReadBytes(Far), Name).Read().Meshes;
        foreach (ModelMesh part in whole.Meshes)
        {
            if (part.Mesh.Name.EndsWith("BODY", StringComparison.Ordinal)) TrouserLight.Calm(part.Mesh, whole.Bones);
            if (part.Mesh.Shapes.Length == 0) part.Mesh.Coarse = Array.Find(coarse, far => far.Mesh.Name == part.Mesh.Name)?.Mesh;
        }
        return whole;
    }
}
