using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>An element of a template file that remembers where it was written, also after parts have been put together.</summary>
sealed class Markup(string tag, string file, int line)
{
    public string Tag { get; } = tag;

    public string File { get; } = file;

    public int Line { get; } = line;

    /// <summary>The size of the parent for which this was drawn, if a part was given another size where it is used.</summary>
    public Vector2? DrawnIn { get; set; }

    public Dictionary<string, string> Attributes { get; } = [];

    public List<Markup> Children { get; } = [];

    /// <summary>Elements with a capital letter are components and values; the others are nodes and parts.</summary>
    public bool IsNode => char.IsLower(Tag[0]);

    public static Markup Read(string file, string xml)
    {
        XDocument document = XDocument.Parse(xml, LoadOptions.SetLineInfo);
        return From(document.Root!, file);
    }

    static Markup From(XElement element, string file)
    {
        var markup = new Markup(element.Name.LocalName, file, ((IXmlLineInfo)element).LineNumber);
        foreach (XAttribute attribute in element.Attributes()) markup.Attributes[attribute.Name.LocalName] = attribute.Value;
        foreach (XElement child in element.Elements()) markup.Children.Add(From(child, file));
        return markup;
    }
}
