using Engine;

namespace Plumefrolic.Content;

/// <summary>
/// Packs the golfers and their clubs from glTF files, which any modelling program can open. "clips.csv" says which clip follows which;
/// the others keep their last pose.
/// </summary>
sealed class ModelPacker : IPacker
{
    const string Folder = "characters";
    const string ClipTable = Folder + "/clips.csv";

    /// <summary>"D01_FAR.glb" holds the coarse meshes of "D01.glb".</summary>
    const string FarMark = "_FAR.glb";

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        List<string> files = [.. sources.Files(Folder, "*.glb")];
        foreach (string file in files)
        {
            if (file.EndsWith(FarMark, StringComparison.Ordinal)) continue;
            string? far = files.Find(other => other == file.Replace(".glb", FarMark));
            yield return new PackJob(file, 2, far is null ? [file, ClipTable] : [file, far, ClipTable], context => Pack(context, file, far));
        }
    }

    static void Pack(PackContext context, string file, string? far)
    {
        string name = Path.GetFileNameWithoutExtension(file);
        Dictionary<string, string> next = ReadClips(context);
        Model model = new GltfReader(context.ReadBytes(file), name, next).Read();
        if (far is not null)
            foreach (ModelMesh coarse in new GltfReader(context.ReadBytes(far), name, next).Read().Meshes)
                if (Array.Find(model.Meshes, part => part.Mesh.Name == coarse.Mesh.Name) is { Mesh.Shapes.Length: 0 } fine) fine.Mesh.Coarse = coarse.Mesh;
        context.Write(PathOf(name) + name + ".model", ModelFile.Write(model));
    }

    static string PathOf(string name) => name.StartsWith("CLUB_", StringComparison.Ordinal)
        ? string.Format(PathData.CLUB_PATH, name["CLUB_".Length..])
        : string.Format(PathData.CHARACTER_BASE_PATH, name[..3]);

    static Dictionary<string, string> ReadClips(PackContext context)
    {
        var next = new Dictionary<string, string>();
        string[] lines = context.ReadText(ClipTable).Split('\n', StringSplitOptions.TrimEntries);
        for (int i = 1; i < lines.Length; i++)
        {
            if (lines[i].Length == 0) continue;
            string[] cells = lines[i].Split(',');
            if (cells.Length == 2) next[cells[0]] = cells[1];
            else context.Error(ClipTable, i + 1, "a line is a clip and the clip that follows it.");
        }
        return next;
    }
}
