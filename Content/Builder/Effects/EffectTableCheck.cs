using System.Xml.Linq;
using Q4.effect;

namespace Plumefrolic.Content;

/// <summary>Reports rows in the tables of movement and strike effects that name an unknown value or trigger.</summary>
sealed class EffectTableCheck : IPacker
{
    static readonly Dictionary<string, (string Trigger, Dictionary<string, Type> ColumnTypes)> Tables = new()
    {
        [EffectTables.AnimationName] = ("ANIMATION", new()
        {
            ["ANIMATION"] = typeof(PLAYERANIMATION), ["CHARACTER"] = typeof(eCHAR_TYPE), ["GAME"] = typeof(GAME_TYPE),
        }),
        [EffectTables.ImpactName] = ("IMPACT", new()
        {
            ["ORDER"] = typeof(SHOT_ORDER_TYPE), ["TERRAIN"] = typeof(SHOT_TERRAIN_TYPE), ["IMPACT"] = typeof(eIMPACT_ZONE),
            ["SKILL"] = typeof(SKILL), ["START"] = typeof(EFFECT_START_TYPE),
        }),
    };

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        foreach (string name in Tables.Keys)
        {
            string file = $"tables/{name}.xml";
            if (!File.Exists(sources.FullPath(file))) continue;
            yield return new PackJob("effects: " + name, CompiledCode.Version, [file, EffectSource.File],
                context => Check(context, file, name));
        }
    }

    static void Check(PackContext context, string file, string table)
    {
        var effects = new EffectSource(context);
        (string trigger, Dictionary<string, Type> columnTypes) = Tables[table];
        foreach (XElement row in XDocument.Parse(context.ReadText(file), LoadOptions.SetLineInfo).Root!.Elements(table))
        {
            foreach ((string column, Type type) in columnTypes)
            {
                // the game adds the prefix to the first value only
                string values = (column == "ANIMATION" ? "PA_" : "") + (string?)row.Attribute(column);
                foreach (string value in values.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries))
                    if (!Enum.IsDefined(type, value.TrimStart('!')))
                        context.Error(file, EffectSource.Line(row), $"'{value}' isn't a valid {column}.");
            }
            string path = $"{trigger}/{(string?)row.Attribute("NAME")}";
            if (!effects.TriggerPaths.Contains(path))
                context.Error(file, EffectSource.Line(row), $"there is no trigger '{path}' in {EffectSource.File}.");
        }
    }
}
