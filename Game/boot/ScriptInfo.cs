using System.Xml;
using System.Xml.Linq;

namespace AssetBundles;

/// <summary>
/// The main file of the delivery network: it lists the servers for each revision of the game. The first matching entry counts.
/// </summary>
public sealed class ScriptInfo(XDocument document, string revision)
{
    /// <exception cref="XmlException">The text isn't well-formed XML, or has a document type definition.</exception>
    public static ScriptInfo Read(string text, string revision)
    {
        using var reader = XmlReader.Create(new StringReader(text));
        return new ScriptInfo(XDocument.Load(reader), revision);
    }

    /// <summary>The address of the web API; empty if none is given.</summary>
    public string WebServer => Find("WEB", "SERVER", static _ => true);

    /// <summary>The address of all bundles except the tables; empty if none is given.</summary>
    public string AssetLink => Find("Asset", "Link", static _ => true);

    /// <summary>The address of the tables for this kind of web server; empty if none is given.</summary>
    public string FindDataLink(WEB_SERVER_TYPE server) =>
        Find("Data", "Link", entry => (string?)entry.Attribute("ServerType") is { } type
            && (type == DeliveryPaths.AllServers || type == server.ToString()));

    string Find(string elementName, string attribute, Func<XElement, bool> condition) =>
        document.Elements("db").Elements(elementName).Elements("URLs")
            .Where(entry => (string?)entry.Attribute("REV") == revision && condition(entry))
            .Select(entry => (string?)entry.Attribute(attribute)).FirstOrDefault(static value => !string.IsNullOrEmpty(value)) ?? "";
}
