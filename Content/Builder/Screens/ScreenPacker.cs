using System.Text;
using Engine;

namespace Plumefrolic.Content;

/// <summary>
/// Packs the templates of screens and popups, each checked against the components it names. Where a file lies below the folder is for
/// authors only: the game knows templates by their names.
/// </summary>
sealed class ScreenPacker : IPacker
{
    const string Folder = "screens";
    const string PartsFile = "screens/parts.xml";

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        if (!File.Exists(sources.FullPath(PartsFile))) yield break;
        ComponentTypes.AddAssembly(typeof(GameLayers).Assembly);
        var parts = new Lazy<(PartLibrary Library, List<TemplateFault> Faults)>(() => ReadParts(sources));
        yield return new PackJob("screens: parts", 1, [PartsFile], context =>
        {
            Report(context, parts.Value.Faults);
            context.Write(ScreenFiles.Parts, context.ReadBytes(PartsFile));
        });
        List<string> texts = [.. TextSource.Files(sources)];
        foreach (string file in sources.Files(Folder, "*.xml"))
        {
            if (file == PartsFile) continue;
            string name = Path.GetFileNameWithoutExtension(file);
            yield return new PackJob($"screen {name}", 1, [file, PartsFile, .. texts], context =>
                Pack(context, file, name, parts.Value.Library, sources, texts));
        }
    }

    static (PartLibrary, List<TemplateFault>) ReadParts(SourceFolder sources)
    {
        var faults = new List<TemplateFault>();
        var library = new PartLibrary();
        library.Add(PartsFile, File.ReadAllText(sources.FullPath(PartsFile)), faults);
        return (library, faults);
    }

    static void Pack(PackContext context, string file, string name, PartLibrary parts, SourceFolder sources, List<string> texts)
    {
        var faults = new List<TemplateFault>();
        Template template = Template.Read(file, context.ReadText(file), parts, faults);
        HashSet<string> keys = [.. texts.SelectMany(text => new TextSource(text, context.ReadText(text)).Rows).Select(row => row.Cells[0])];
        foreach (TemplateName named in template.Names())
        {
            if (named.Asset is null && !keys.Contains(named.Text))
                faults.Add(new TemplateFault(named.File, named.Line, $"there is no text '{named.Text}'."));
            if (named.Asset == typeof(Sprite) && !PicturePacker.Has(sources, named.Text))
                faults.Add(new TemplateFault(named.File, named.Line, $"there is no picture '{named.Text}'."));
        }
        Report(context, faults);
        context.Write(ScreenFiles.Templates + name + ".xml", context.ReadBytes(file));
    }

    static void Report(PackContext context, List<TemplateFault> faults)
    {
        foreach (TemplateFault fault in faults.Distinct()) context.Error(fault.File, fault.Line, fault.Message);
    }
}
