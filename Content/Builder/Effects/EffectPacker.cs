using Engine;

namespace Plumefrolic.Content;

/// <summary>Packs the pictures and materials of effects in the world: "effects/spark.svg" becomes the texture "Effects/spark".</summary>
sealed class EffectPacker : IPacker
{
    const string Folder = "effects";

    public IEnumerable<PackJob> Plan(SourceFolder sources) => sources.Files(Folder, "*.*").Select(file => new PackJob(file, 1, [file], context =>
    {
        if (file.EndsWith(".material", StringComparison.Ordinal)) Check(context, file, sources);
        context.Write("Effects/" + file[(Folder.Length + 1)..], context.ReadBytes(file));
    }));

    static void Check(PackContext context, string file, SourceFolder sources) => MaterialFile.Read(context.ReadText(file), file, texture =>
    {
        if (!File.Exists(sources.FullPath($"{Folder}/{texture[(texture.IndexOf('/') + 1)..]}.svg"))) context.Error(file, 1, $"there is no picture '{texture}'.");
        return null;
    });
}
