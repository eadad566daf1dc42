using Engine;

namespace Plumefrolic.Content;

/// <summary>Packs sets of clubs, "CLUB_M01.glb", with a node for each club.</summary>
sealed class ClubPacker : IPacker
{
    const string Prefix = "CLUB_";

    public IEnumerable<PackJob> Plan(SourceFolder sources) =>
        sources.Files("characters", Prefix + "*.glb").Select(file => new PackJob(file, 8, [file], context => Pack(context, file)));

    static void Pack(PackContext context, string file)
    {
        string name = Path.GetFileNameWithoutExtension(file);
        Model set = new GltfReader(context.ReadBytes(file), name).Read();
        ModelOutput.Write(context, string.Format(PathData.CLUB_PATH, name[Prefix.Length..]) + name, set, set.Meshes, []);
    }
}
