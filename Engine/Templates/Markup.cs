using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>An element of a template file that remembers its file and line, even after parts have been combined.</summary>
sealed class Markup(string tag, string file, int line)
{
    public string Tag { get; } = tag;

    public string File { get; } = file;

    public int Line { get; } = line;

    /// <summary>The parent's size for which this was designed, if the part has another size here.</summary>
    public Vector2? ParentDesignSize { get; set; }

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
