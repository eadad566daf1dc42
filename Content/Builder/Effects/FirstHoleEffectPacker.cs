using System.Text;
using System.Xml.Linq;

namespace Plumefrolic.Content;

/// <summary>
/// Packs a second set of effects without those of skills, for the hole that players can play while the game's content downloads.
/// </summary>
sealed class FirstHoleEffectPacker : IPacker
{
    static readonly string[] SkillGroups = ["SKILL", "COURSESKILL", "SKILL_CAST"];

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        if (!File.Exists(sources.FullPath(EffectSource.File))) yield break;
        yield return new PackJob("effects of the first hole", 1, [EffectSource.File], Pack);
    }

    static void Pack(PackContext context)
    {
        XElement all = XDocument.Parse(context.ReadText(EffectSource.File)).Root!;
        foreach (XElement group in all.Descendants("object").Where(static group => SkillGroups.Contains((string?)group.Attribute("name"))))
            group.Elements("object").Remove();
        context.Write($"{PathData.EFFECT_PREFAB_PATH}EffectManager_BuiltInTutorial.xml", Encoding.UTF8.GetBytes(all.ToString()));
    }
}
