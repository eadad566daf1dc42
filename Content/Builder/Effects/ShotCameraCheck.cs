using System.Xml.Linq;

namespace Plumefrolic.Content;

/// <summary>Reports camera sets and positions that a skill names but that don't exist: its shots would look like all others.</summary>
sealed class ShotCameraCheck : IPacker
{
    const string SkillTable = "tables/SKILL_TABLE.csv";
    const string CamerasFile = "objects/round/CameraDirection.xml";

    /// <summary>Sets without cameras of their own: they show the shot from the target, or from the side of the ball's path.</summary>
    static readonly IMPACTCAMERASET[] SetsWithoutPreset =
        [IMPACTCAMERASET.NORMAL_A01, IMPACTCAMERASET.APPROACH_A02, IMPACTCAMERASET.APPROACH_A03, IMPACTCAMERASET.PUTT_A04,
            IMPACTCAMERASET.PUTT_B01];

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        if (File.Exists(sources.FullPath(CamerasFile)))
            yield return new PackJob("shot cameras", CompiledCode.Version, [SkillTable, CamerasFile], Check);
    }

    static void Check(PackContext context)
    {
        XElement root = XDocument.Parse(context.ReadText(CamerasFile)).Root!;
        int places = root.Descendants(nameof(CameraDirection.ImpactBallDropCameraSite)).Elements().Count();
        if (places != (int)BALLDROPCAMERASITE.COUNT)
            context.Error(CamerasFile, 1, $"found {places} camera places along the ball's path, expected {(int)BALLDROPCAMERASITE.COUNT}.");
        HashSet<string> presets = [.. root.Descendants(nameof(PresetCamera)).Select(static camera =>
            $"{(string?)camera.Parent!.Parent!.Attribute("name")}_{(string?)camera.Parent.Attribute("name")}".ToUpperInvariant())];
        List<CsvRow> rows = Csv.Read(context.ReadText(SkillTable));
        int setColumn = Column("CAMERASET"), placeColumn = Column("BALLDROPCAMERA");
        foreach (CsvRow row in rows.Skip(1))
        {
            string name = row.Cells[setColumn];
            bool exists = name == "" || Enum.TryParse(name, out IMPACTCAMERASET named)
                && (SetsWithoutPreset.Contains(named) || presets.Contains(name + "CAMERA"));
            if (!exists) context.Error(SkillTable, row.Line, $"there is no prepared camera '{name}'.");
            if (int.TryParse(row.Cells[placeColumn], out int number) && number >= places)
                context.Error(SkillTable, row.Line, $"there is no camera place {number} along the ball's path.");
        }

        int Column(string name) => Array.FindIndex([.. rows[0].Cells], cell => cell.StartsWith(name + ":", StringComparison.Ordinal));
    }
}
