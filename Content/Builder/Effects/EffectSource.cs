using System.Xml;
using System.Xml.Linq;

namespace Plumefrolic.Content;

/// <summary>The contents of the template with all effects: the effects' names, and the paths of the triggers that start them.</summary>
sealed class EffectSource
{
    public const string File = "objects/effects/EffectManager.xml";

    public EffectSource(PackContext context)
    {
        XElement root = XDocument.Parse(context.ReadText(File), LoadOptions.SetLineInfo).Root!;
        Effects = [.. Child(root, "RESOURCE").Elements("object").Elements("object").Select(Name)];
        Collect(Child(root, "TRIGGER"), "");
    }

    public HashSet<string> Effects { get; }

    /// <summary>The triggers' paths, such as "IMPACT/SKILL/TORNADO_CHIPIN". Everything above a trigger can be called, too.</summary>
    public HashSet<string> TriggerPaths { get; } = [];

    /// <summary>The effects that triggers name, with their lines.</summary>
    public List<(string Effect, int Line)> UsedEffects { get; } = [];

    public static int Line(XElement element) => ((IXmlLineInfo)element).LineNumber;

    static string Name(XElement element) => (string?)element.Attribute("name") ?? "";

    static XElement Child(XElement parent, string name) => parent.Elements("object").First(child => Name(child) == name);

    bool Collect(XElement parent, string path)
    {
        bool hasEffect = false;
        foreach (XElement child in parent.Elements())
            if (child.Name == "object") hasEffect |= Collect(child, path + Name(child) + "/");
            else if (child.Attribute("m_EffectName") is { } effect)
            {
                UsedEffects.Add((effect.Value, Line(child)));
                hasEffect = true;
            }
        if (hasEffect) TriggerPaths.Add(path.TrimEnd('/'));
        return hasEffect;
    }
}
