using System.Xml.Linq;

namespace Plumefrolic;

/// <summary>Writes the positions of the current hole's tees and cups to a file, for course designers.</summary>
public sealed class HoleInfoExporter : Component
{
    [CheatMenu("Cheat/InGame/Marks")]
    static void SaveOpenHole()
    {
        var exporter = new SceneObject(nameof(HoleInfoExporter));
        exporter.Add<HoleInfoExporter>().Save();
        exporter.Destroy();
    }

    /// <summary>The file is named after the scene and is written to the working directory.</summary>
    public void Save()
    {
        var document = new XElement("HoleInfo", CreateMarkers("T", CConst.MAX_TEE_COUNT), CreateMarkers("H", CConst.MAX_HOLECUP_COUNT));
        new XDocument(new XDeclaration("1.0", "UTF-8", null), document).Save(Scenes.Active.Name + ".xml", SaveOptions.DisableFormatting);
    }

    static IEnumerable<XElement> CreateMarkers(string kind, int max)
    {
        for (int id = 1; id <= max; id++)
        {
            if (SceneObject.Find(kind + id) is not { } marker) continue;
            string position = XMLUtil.Vector3ToString(marker.Transform.Position);
            yield return new XElement(kind, new XAttribute("id", id), new XAttribute("pos", position));
        }
    }
}
