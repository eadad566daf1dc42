using System.Xml;

namespace Q4.effect;

/// <summary>The tables that assign effects to golfers' movements and strikes.</summary>
public static class EffectTables
{
    public const string Folder = "Resource/GAMEDATA/";
    public const string AnimationName = "EFFECT_ANIMATION_TABLE";
    public const string ImpactName = "EFFECT_IMPACT_TABLE";

    internal static IEnumerable<XmlElement> Animation => Rows(AnimationName);

    internal static IEnumerable<XmlElement> Impact => Rows(ImpactName);

    static IEnumerable<XmlElement> Rows(string table) => new XMLDoc(Folder + table).SelectNodes("/db/" + table);
}
