using System.Text.RegularExpressions;

namespace Plumefrolic.Content;

/// <summary>
/// Reports sound effects that code, screens or tables name but that don't exist. In the game they would silently be missing.
/// </summary>
sealed partial class SoundNameCheck : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        if (!File.Exists(sources.FullPath(Recipes.Source))) yield break;
        List<string> users =
        [
            .. sources.Files("../Game", "*.cs"), .. sources.Files("screens", "*.xml"),
            .. sources.Files("objects", "*.xml"), .. sources.Files("tables", "*.csv"), .. sources.Files(StoryPacker.Folder, "*.txt"),
        ];
        yield return new PackJob("sound names", 1, [Recipes.Source, .. users], context => Check(context, users));
    }

    static void Check(PackContext context, List<string> users)
    {
        if (Recipes.ReadOrNull(context) is not { } recipes) return;
        List<string> knownNames = [.. recipes.Sounds.Keys, .. recipes.StandIns.Values.SelectMany(names => names.Split(' '))];
        foreach (string file in users)
        {
            string text = context.ReadText(file);
            foreach (Match name in SoundName().Matches(text))
            {
                string written = name.Groups["name"].Value;
                bool isPrefix = name.Groups["more"].Success || written.EndsWith('_');
                if (!knownNames.Exists(sound => sound.StartsWith(written, StringComparison.OrdinalIgnoreCase)
                    && (isPrefix || sound.Length == written.Length)))
                    context.Error(file, text.AsSpan(0, name.Index).Count('\n') + 1, $"there is no sound '{written}'.");
            }
        }
    }

    /// <summary>The second group matches if code completes the name: a placeholder in the text, or a closing quote and a plus.</summary>
    [GeneratedRegex(@"(?<name>\bSE_\w+|(?<="")se_\w+)(?<more>\{|"" \+)?")]
    private static partial Regex SoundName();
}
