namespace Plumefrolic.Content;

/// <summary>Checks what the holes of a course have in common. There is nothing to pack: the game reads it from its tables.</summary>
sealed class CoursePacker : IPacker
{
    const string HoleTable = "tables/COURSE_TABLE.csv";

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        foreach (string file in sources.Files("courses", "course.json"))
        {
            string folder = file[..^"course.json".Length];
            string[] holes = [.. sources.Files(folder, "hole-*.json")];
            yield return new PackJob(file, 1, [file, HoleTable, .. holes], context => Check(context, file, holes));
        }
    }

    static void Check(PackContext context, string file, string[] holeFiles)
    {
        string json = context.ReadText(file);
        CourseFile course = CourseFile.Parse(json);
        HoleFile[] holes = [.. holeFiles.Select(hole => new HoleSource(context, hole).Read()).OfType<HoleFile>()];
        if (holes.Length < holeFiles.Length) return;

        var faults = new HoleFaults();
        new CourseRules(course, holes, faults).Check();
        faults.Report(context, file, json);

        CheckTable(context, course, holes);
    }

    /// <summary>Checks that the game's table has a row for each hole and tee.</summary>
    static void CheckTable(PackContext context, CourseFile course, HoleFile[] holes)
    {
        List<CsvRow> rows = Csv.Read(context.ReadText(HoleTable));
        int courseNumber = 100 + int.Parse(course.Course[1..]);
        foreach (HoleFile hole in holes)
        {
            for (int tee = 1; tee <= hole.Tees.Count; tee++)
            {
                string scene = $"{course.Course}H{hole.Hole:00}", id = $"{courseNumber}{hole.Hole:00}{tee:00}";
                string expectedRow = $"{id},{scene},{tee},{hole.Par},{hole.LengthFrom($"T{tee}"):0},{scene}_MAP,{hole.Hole}";
                CsvRow? row = rows.Find(row => row.Cells[0] == id);
                if (row is null || string.Join(',', row.Cells) != expectedRow)
                    context.Error(HoleTable, row?.Line ?? 1, $"the course's holes need a row '{expectedRow}'.");
            }
        }
    }
}
