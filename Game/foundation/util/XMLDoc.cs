using System.Xml;

namespace pv;

/// <summary>
/// An XML data file of the game's content. If it is missing or invalid, the document is empty and the log says where the error is.
/// </summary>
public sealed class XMLDoc
{
    readonly XmlDocument document = new() { XmlResolver = null };

    /// <param name="str">The asset's path, or the XML itself.</param>
    public XMLDoc(string str, bool textXML = false)
    {
        if (textXML) LoadFromText(str, "XML text");
        else if (Assets.FindFile(str + ".xml") is { } file) LoadFromText(file.ReadText(), file.Name);
    }

    void LoadFromText(string strXML, string name)
    {
        try
        {
            using var reader = XmlReader.Create(new StringReader(strXML));
            document.Load(reader);
        }
        catch (XmlException exception)
        {
            document.RemoveAll();
            Log.Error($"{name}({exception.LineNumber},{exception.LinePosition}): {exception.Message}");
        }
    }

    public XmlDocument GetDocument() => document;

    /// <param name="name">A path such as "/db/SHOTDATA".</param>
    public IEnumerable<XmlElement> SelectNodes(string name) => document.SelectNodes(name)!.OfType<XmlElement>();
}
