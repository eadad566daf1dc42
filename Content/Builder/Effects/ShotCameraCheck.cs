using System.Xml.Linq;

namespace Plumefrolic.Content;

/// <summary>Reports camera sets and positions that a skill names but that don't exist: its shots would look like all others.</summary>
sealed class ShotCameraCheck : IPacker
{
    const string Skills = "tables/SKILL_TABLE.csv";
    const string Cameras = "objects/round/CameraDirection.xml";

    /// <summary>Sets without cameras of their own: they show the shot from the target, or from the side of the ball's path.</summary>
    static readonly IMPACTCAMERASET[] Unprepared =
        [IMPACTCAMERASET.NORMAL_A01, IMPACTCAMERASET.APPROACH_A02, IMPACTCAMERASET.APPROACH_A03, IMPACTCAMERASET.PUTT_A04,
            IMPACTCAMERASET.PUTT_B01];

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        if (File.Exists(sources.FullPath(Cameras))) yield return new PackJob("shot cameras", 1, [Skills, Cameras], Check);
    }

    static void Check(PackContext context)
    {
        XElement root = XDocument.Parse(context.ReadText(Cameras)).Root!;
        int places = root.Descendants(nameof(CameraDirection.ImpactBallDropCameraSite)).Elements().Count();
        if (places != (int)BALLDROPCAMERASITE.COUNT)
            context.Error(Cameras, 1, $"found {places} camera places along the ball's path, expected {(int)BALLDROPCAMERASITE.COUNT}.");
        HashSet<string> prepared = [.. root.Descendants(nameof(PresetCamera)).Select(static camera =>
            $"{(string?)camera.Parent!.Parent!.Attribute("name")}_{(string?)camera.Parent.Attribute("name")}".ToUpperInvariant())];
        List<CsvRow> rows = Csv.Read(context.ReadText(Skills));
        int set = Column("CAMERASET"), place = Column("BALLDROPCAMERA");
        foreach (CsvRow row in rows.Skip(1))
        {
            string wanted = row.Cells[set];
            bool known = wanted == "" || Enum.TryParse(wanted, out IMPACTCAMERASET named)
                && (Unprepared.Contains(named) || prepared.Contains(wanted + "CAMERA"));
            if (!known) context.Error(Skills, row.Line, $"there is no prepared camera '{wanted}'.");
            if (int.TryParse(row.Cells[place], out int number) && number >= places)
                context.Error(Skills, row.Line, $"there is no camera place {number} along the ball's path.");
        }

        int Column(string name) => Array.FindIndex([.. rows[0].Cells], cell => cell.StartsWith(name + ":", StringComparison.Ordinal));
    }
}
