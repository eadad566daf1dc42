namespace Plumefrolic.Content;

/// <summary>
/// Packs textures and materials of objects and effects in the world: "effects/spark.svg" becomes the texture "Effects/spark".
/// </summary>
sealed class MaterialPacker : IPacker
{
    static readonly Dictionary<string, string> Folders = new() { ["effects"] = "Effects", ["things"] = "Things" };

    public IEnumerable<PackJob> Plan(SourceFolder sources) => Folders.SelectMany(folder =>
    {
        string GetPackedName(string file) => folder.Value + file[folder.Key.Length..];
        return (IEnumerable<PackJob>)
        [
            .. sources.Files(folder.Key, "*.svg")
                .Select(file =>
                    new PackJob(file, DrawingOutput.Version, [file], context => DrawingOutput.Write(context, file, GetPackedName(file)))),
            .. sources.Files(folder.Key, "*.material").Select(file => new PackJob(file, 1, [file], context =>
            {
                Check(context, file, sources);
                context.Write(GetPackedName(file), context.ReadBytes(file));
            })),
        ];
    });

    static void Check(PackContext context, string file, SourceFolder sources) => MaterialFile.Read(context.ReadText(file), file, texture =>
    {
        bool exists = File.Exists(sources.FullPath($"{texture.ToLowerInvariant()}.svg")) || texture == GolfThingPacker.BallSkinName;
        if (!exists) context.Error(file, 1, $"there is no picture '{texture}'.");
        return null;
    });
}
