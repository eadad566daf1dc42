namespace Engine;

/// <summary>A stored tree of objects, made as often as needed.</summary>
public sealed class Template
{
    static string partsFile = "";

    readonly TemplateNode root;

    Template(TemplateNode root) => this.root = root;

    /// <summary>The parts and colours that all templates share.</summary>
    public static PartLibrary Parts { get; set; } = new();

    /// <summary>Reads a template and everything that is wrong with it.</summary>
    public static Template Read(string file, string xml, List<TemplateFault> faults) => Read(file, xml, Parts, faults);

    public static Template Read(string file, string xml, PartLibrary parts, List<TemplateFault> faults)
    {
        TemplateNode root = new TemplateReader(parts, faults).Read(file, xml);
        TemplateChecks.Run(root, faults);
        return new Template(root);
    }

    /// <summary>Reads the parts and colours from the packed content.</summary>
    public static void LoadParts(string name)
    {
        (Parts, partsFile) = (new PartLibrary(), name);
        if (Assets.FindFile(name) is not { } file) return;
        var faults = new List<TemplateFault>();
        Parts.Add(file.Name, file.ReadText(), faults);
        foreach (TemplateFault fault in faults) Log.Warn(fault.ToString());
    }

    /// <summary>Reads the parts again if they are among files that have been replaced.</summary>
    /// <param name="replaced">Names without extensions.</param>
    /// <returns>Whether they were. Templates that use the old parts are then out of date.</returns>
    internal static bool ReloadParts(IReadOnlySet<string> replaced)
    {
        if (!replaced.Contains(Path.ChangeExtension(partsFile, null))) return false;
        LoadParts(partsFile);
        return true;
    }

    /// <summary>Packed templates have already been checked.</summary>
    internal static Template Load(AssetFile file)
    {
        var faults = new List<TemplateFault>();
        var template = new Template(new TemplateReader(Parts, faults).Read(file.Name, file.ReadText()));
        foreach (TemplateFault fault in faults) Log.Warn(fault.ToString());
        return template;
    }

    /// <summary>Every text key and asset path that the template names, with its place, for the content checker.</summary>
    public IEnumerable<ContentReference> GetContentReferences() => ContentReference.Collect(root);

    /// <summary>Every button that has a method's name but doesn't call it, for the content checker.</summary>
    /// <param name="isBound">Whether a component binds buttons of a name itself.</param>
    public IEnumerable<TemplateFault> FindUnboundButtons(Func<Type, string, bool> isBound) =>
        TemplateChecks.FindUnboundButtons(root, [], isBound);

    /// <summary>Makes a copy below the parent, or at the root of the active scene.</summary>
    /// <param name="active">False leaves the new object hidden; its creation hooks then wait until it is shown.</param>
    public SceneObject Create(Transform? parent = null, bool active = true) => TemplateMaker.Create(root, parent, active);
}
