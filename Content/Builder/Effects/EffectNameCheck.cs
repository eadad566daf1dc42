using System.Text.RegularExpressions;

namespace Plumefrolic.Content;

/// <summary>
/// Reports skill effects that code calls but that don't exist, and triggers without an effect. In the game, both would fail silently.
/// </summary>
sealed partial class EffectNameCheck : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        if (!File.Exists(sources.FullPath(EffectSource.File))) yield break;
        List<string> code = [.. sources.Files("../Game", "*.cs")];
        yield return new PackJob("effect names", 1, [EffectSource.File, .. code], context => Check(context, code));
    }

    static void Check(PackContext context, List<string> code)
    {
        var effects = new EffectSource(context);
        foreach ((string effect, int line) in effects.UsedEffects)
            if (!effects.Effects.Contains(effect)) context.Error(EffectSource.File, line, $"there is no effect '{effect}'.");
        foreach (string file in code)
        {
            string text = context.ReadText(file);
            foreach (Match name in SkillEffect().Matches(text))
                if (!effects.TriggerPaths.Contains("IMPACT/" + name.Groups[1].Value))
                    context.Error(file, text.AsSpan(0, name.Index).Count('\n') + 1, $"there is no effect '{name.Groups[1].Value}'.");
        }
    }

    [GeneratedRegex("\"((?:COURSE)?SKILL/\\w+)\"")]
    private static partial Regex SkillEffect();
}
