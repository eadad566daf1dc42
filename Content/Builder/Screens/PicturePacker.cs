namespace Plumefrolic.Content;

/// <summary>
/// Packs the drawings of the UI. Those directly in the folder belong to the look of the screens ("Icons/back"); a folder inside it is one
/// of the game's picture folders and keeps its name.
/// </summary>
sealed class PicturePacker : IPacker
{
    const string Folder = "icons";

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        foreach (string file in sources.Files(Folder, "*.*"))
        {
            string name = file[(Folder.Length + 1)..];
            string packedFile = name.Contains('/') ? ScreenFiles.Pictures + name : ScreenFiles.Icons + name;
            yield return new PackJob($"picture {name}", DrawingOutput.Version, [file], context => Pack(context, file, packedFile));
        }
        foreach (string file in sources.Files("fonts", "*.json"))
            yield return new PackJob(file, 1, [file], context => context.Write("Fonts/" + Path.GetFileName(file), context.ReadBytes(file)));
    }

    static void Pack(PackContext context, string file, string packedFile)
    {
        if (file.EndsWith(".svg", StringComparison.Ordinal)) DrawingOutput.Write(context, file, packedFile);
        else context.Write(packedFile, context.ReadBytes(file));
    }
}
