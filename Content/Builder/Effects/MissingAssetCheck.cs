using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Plumefrolic.Content;

/// <summary>
/// Reports cameras, props and effects that tables or code name but that don't exist. The game would silently go on without them.
/// </summary>
sealed partial class MissingAssetCheck : IPacker
{
    const string CeremonyCamerasFile = "objects/round/CeremonyCamera.xml";
    const string RoundEffectsFile = "objects/round/InGameEffect Prefab.xml";

    /// <summary>Table columns that name a template, and the templates' folders. Some values need no template.</summary>
    static readonly (string Table, string Column, string Folder, string NoTemplate)[] References =
    [
        ("CHARACTER_ANIMATION_PROP_TABLE", "PROP", "objects/props", "BALL"),
        ("CHARACTER_ANIMATION_PROP_TABLE", "LEFTHAND", "objects/props", ""),
        ("CHARACTER_ANIMATION_PROP_TABLE", "BODY", "objects/props", ""),
        ("GEAR_EFFECT_TABLE", "EFFECT_TYPE", "objects/clubs", nameof(CLUB_EFFECT_TYPE.Default)),
        ("CINEMATIC_TABLE", "CAMERA", "objects/cutscenes", "NULL"),
        ("CINEMATIC_TABLE", "CHILD", "objects/cutscenes", "NULL"),
    ];

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        if (!File.Exists(sources.FullPath(CeremonyCamerasFile))) yield break;
        string[] templates = [.. sources.Files("objects", "*.xml")];
        string[] tables = [.. References.Select(static reference => $"tables/{reference.Table}.csv").Distinct()
            .Where(file => File.Exists(sources.FullPath(file)))];
        string[] code = [.. sources.Files("../Game", "*.cs")];
        yield return new PackJob("things of tables", 1, [.. tables, .. templates], context => CheckTables(context, tables, templates));
        yield return new PackJob("cameras of ceremonies", CompiledCode.Version, [CeremonyCamerasFile], CheckCeremonies);
        yield return new PackJob("effects of rounds", CompiledCode.Version, [RoundEffectsFile], CheckRoundEffects);
        string[] effects = [.. templates, .. sources.Files("screens", "EFF_*.xml")]; // some fill the screen
        yield return new PackJob("effects of code", 1, [.. code, .. effects], context => CheckCode(context, code, effects));
    }

    static void CheckTables(PackContext context, string[] files, string[] templates)
    {
        var tables = new TableBook(context, files);
        foreach ((string table, string column, string folder, string noTemplate) in References)
            foreach (TableLine row in tables[table].Rows)
                foreach (string name in row[column].Split(' ', StringSplitOptions.RemoveEmptyEntries))
                    row.Require(name == noTemplate
                        || Array.Exists(templates, file => file.StartsWith(folder + "/", StringComparison.Ordinal)
                        && Path.GetFileNameWithoutExtension(file) == name), $"{column}: there is no '{name}' in {folder}.");
    }

    static HashSet<string> FindObjectNames(PackContext context, string file) =>
        [.. XDocument.Parse(context.ReadText(file)).Descendants("object").Select(static element => (string?)element.Attribute("name")
            ?? "")];

    static void CheckCeremonies(PackContext context)
    {
        HashSet<string> cameras = FindObjectNames(context, CeremonyCamerasFile);
        foreach (CAMERA_CEREMONY ceremony in Enum.GetValues<CAMERA_CEREMONY>())
        {
            string name = $"{ceremony}"["CEREMONY_".Length..] + "01";
            if (ceremony != CAMERA_CEREMONY.CEREMONY_COUNT && !cameras.Contains(name))
                context.Error(CeremonyCamerasFile, 1, $"there is no camera '{name}'.");
        }
    }

    static void CheckRoundEffects(PackContext context)
    {
        HashSet<string> effects = FindObjectNames(context, RoundEffectsFile);
        foreach (string name in CEffectManager.INGAMEEFFECTNAME)
            if (name != " " && !effects.Contains(name)) context.Error(RoundEffectsFile, 1, $"there is no effect '{name}'.");
    }

    static void CheckCode(PackContext context, string[] code, string[] templates)
    {
        HashSet<string> names =
            [.. templates.Select(static file => Path.GetFileNameWithoutExtension(file)),
                .. templates.SelectMany(file => FindObjectNames(context, file))];
        foreach (string file in code)
        {
            string text = context.ReadText(file);
            foreach (Match name in EffectName().Matches(text))
                if (!names.Contains(name.Groups[1].Value))
                    context.Error(file, text.AsSpan(0, name.Index).Count('\n') + 1, $"there is no effect '{name.Groups[1].Value}'.");
        }
    }

    /// <summary>Matches only complete names, which contain a word in lower case; the others are prefixes or table columns.</summary>
    [GeneratedRegex("(?<!SceneObject\\()\"(?:\\w+/)*(EFF_\\w*[a-z]\\w*)\"")]
    private static partial Regex EffectName();
}
