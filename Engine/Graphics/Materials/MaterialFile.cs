using System.Globalization;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Reads materials from XML: &lt;Material shader="Plain" blend="Add" texture="Effects/spark"&gt;, with Color, Number and Texture elements
/// inside that set further values by name, or Keyword elements.
/// </summary>
public static class MaterialFile
{
    static readonly HashSet<string> KnownAttributes =
        ["shader", "blend", "texture", "color", "order", "twoSided", "writesDepth", "outline", "repeats"];

    internal static Material Load(AssetFile file) =>
        Read(file.ReadText(), Path.GetFileNameWithoutExtension(file.Name), Assets.Load<Texture>);

    /// <exception cref="FormatException">Something in the text is unknown or no value of its kind.</exception>
    public static Material Read(string text, string name, Func<string, Texture?> findTexture)
    {
        XElement root = XDocument.Parse(text).Root!;
        foreach (XAttribute attribute in root.Attributes())
            if (!KnownAttributes.Contains(attribute.Name.LocalName)) throw new FormatException($"a material has no '{attribute.Name}'");
        var material = new Material(GetRequired(root, "shader"))
        {
            Name = name,
            Blend = ReadBlend(root.Attribute("blend")?.Value),
            TwoSided = (bool?)root.Attribute("twoSided") ?? false,
            WritesDepth = (bool?)root.Attribute("writesDepth"),
            Outline = (float?)root.Attribute("outline") ?? 0f,
        };
        if ((int?)root.Attribute("order") is { } order) material.Order = order;
        if (root.Attribute("color") is { } color) material.Color = Color.Parse(color.Value);
        if (root.Attribute("texture") is { } texture) material.Texture = findTexture(texture.Value);
        if (material.Texture is { } pattern && (bool?)root.Attribute("repeats") == true) pattern.Wrap = TextureWrap.Repeat;
        foreach (XElement value in root.Elements()) Set(material, value, findTexture);
        return material;
    }

    static Blend ReadBlend(string? name)
    {
        if (name is null) return Blend.Opaque;
        return Enum.TryParse(name, out Blend blend) ? blend : throw new FormatException($"there is no blend '{name}'");
    }

    static void Set(Material material, XElement element, Func<string, Texture?> findTexture)
    {
        string name = GetRequired(element, "name");
        switch (element.Name.LocalName)
        {
            case "Color":
                material.SetColor(name, Color.Parse(GetRequired(element, "value")));
                break;
            case "Number":
                material.SetFloat(name, float.Parse(GetRequired(element, "value"), CultureInfo.InvariantCulture));
                break;
            case "Texture":
                material.SetTexture(name, findTexture(GetRequired(element, "value")));
                break;
            case "Keyword":
                material.SetKeyword(name, true);
                break;
            default:
                throw new FormatException($"a material has no '{element.Name}'");
        }
    }

    static string GetRequired(XElement element, string attribute) =>
        element.Attribute(attribute)?.Value ?? throw new FormatException($"'{element.Name}' needs the attribute '{attribute}'");
}
