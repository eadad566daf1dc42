using System.Text;
using System.Xml.Linq;
using SkiaSharp;

namespace Plumefrolic.Content;

/// <summary>
/// Writes the template that shows a map with the current tee and the flag. It is generated, because their positions depend on the holes.
/// </summary>
sealed class MapTemplatePacker : IPacker
{
    const string Name = "UI_MINIMAP";
    const int MarkSize = 30;

    /// <summary>The icon's size, and the cup's position in it.</summary>
    const int FlagWidth = 24, FlagHeight = 30, CupX = 6, CupY = 25;

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        string[] holes = [.. sources.Files("courses", "hole-*.json")];
        if (holes.Length > 0) yield return new PackJob($"template {Name}", 2, holes, context => Pack(context, holes));
    }

    static void Pack(PackContext context, string[] holes)
    {
        var map = new XElement("node", new XAttribute("name", Name), new XAttribute("id", "map"),
            new XAttribute("size", $"{MapFrame.Width} {MapFrame.Height}"),
            new XElement("Image"),
            new XElement("UIMinimapController", new XAttribute("miniMapImage", "#map")));
        foreach (IGrouping<string, string> course in holes.GroupBy(hole => HolePacker.GetScene(hole)[..3]))
            map.Add(Group(course.Key, course.Select(file => new HoleSource(context, file).Read()).OfType<HoleFile>().Select(Hole)));
        context.Write($"{ScreenFiles.Templates}{Name}.xml", Encoding.UTF8.GetBytes(map.ToString()));
    }

    static XElement Group(string name, IEnumerable<XElement> children) =>
        new("node", new XAttribute("name", name), new XAttribute("anchor", "fill"), children);

    static XElement Hole(HoleFile hole)
    {
        var frame = new MapFrame(new HoleGround(hole));
        SKPoint cup = frame.ToMap(hole.Green.At);
        return Group($"H{hole.Hole:00}", hole.Tees.Select(tee =>
        {
            SKPoint position = frame.ToMap(tee.Value);
            return new XElement("node", new XAttribute("name", tee.Key),
                new XAttribute("rect", $"{position.X - MarkSize / 2f:0} {position.Y - MarkSize / 2f:0} {MarkSize} {MarkSize}"),
                new XElement("Leaf", new XAttribute("Radius", $"{MarkSize / 2} {MarkSize / 2}"), new XAttribute("Face", "clear"),
                    new XAttribute("Line", 4), new XAttribute("LineColor", "coral"), new XAttribute("HitTarget", "false")),
                new XElement("node",
                    new XAttribute("rect",
                        $"{cup.X - CupX - position.X + MarkSize / 2f:0} {cup.Y - CupY - position.Y + MarkSize / 2f:0} {FlagWidth} {FlagHeight}"),
                    new XElement("Image", new XAttribute("Sprite", "Icons/map-flag"), new XAttribute("HitTarget", "false"))));
        }));
    }
}
