namespace Plumefrolic.Content;

/// <summary>
/// Packs pictures and materials of things and effects in the world: "effects/spark.svg" becomes the texture "Effects/spark".
/// </summary>
sealed class MaterialPacker : IPacker
{
    static readonly Dictionary<string, string> Folders = new() { ["effects"] = "Effects", ["things"] = "Things" };

    public IEnumerable<PackJob> Plan(SourceFolder sources) =>
        from folder in Folders
        from file in sources.Files(folder.Key, "*.*")
        select new PackJob(file, 1, [file], context =>
        {
            if (file.EndsWith(".material", StringComparison.Ordinal)) Check(context, file, sources);
            context.Write(folder.Value + file[folder.Key.Length..], context.ReadBytes(file));
        });

    static void Check(PackContext context, string file, SourceFolder sources) => MaterialFile.Read(context.ReadText(file), file, texture =>
    {
        bool known = File.Exists(sources.FullPath($"{texture.ToLowerInvariant()}.svg")) || texture == GolfThingPacker.BallSkinName;
        if (!known) context.Error(file, 1, $"there is no picture '{texture}'.");
        return null;
    });
}
