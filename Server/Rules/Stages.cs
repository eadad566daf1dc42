namespace Plumefrolic.Server;

/// <summary>The holes of each stage, from the tables that the game and the server share.</summary>
static class Stages
{
    const int MaxHoles = 18;

    /// <summary>A hole's id divided by this is its course.</summary>
    const int HoleNumbersPerCourse = 10_000;

    /// <param name="Tee">The tee from which the hole is played.</param>
    /// <param name="Length">In metres.</param>
    public sealed record Hole(int Id, string Scene, int Tee, int Par, int Length)
    {
        /// <summary>Determines the wind and the cups that the hole has in its stage; 0 for a hole outside of a stage.</summary>
        public int Difficulty { get; init; }
    }

    static readonly Dictionary<int, Hole> Holes = TableRow.Read("COURSE_TABLE").ToDictionary(static row => row.Int("ID"),
        static row => new Hole(row.Int("ID"), row.Text("SCENE"), row.Int("TEE"), row.Int("PAR"), row.Int("DISTANCE")));

    static readonly Dictionary<int, Hole[]> All = TableRow.Read("STAGE_TABLE").DistinctBy(static row => row.Int("ID"))
        .ToDictionary(static row => row.Int("ID"), static row => Enumerable.Range(1, MaxHoles)
            .Where(number => row.Int($"DIF_{number}") > 0 && Holes.ContainsKey(row.Int($"COURSE_{number}")))
            .Select(number => Holes[row.Int($"COURSE_{number}")] with { Difficulty = row.Int($"DIF_{number}") }).ToArray());

    /// <summary>The courses that have holes.</summary>
    public static IReadOnlyList<int> Courses { get; } = [.. Holes.Keys.Select(GetCourse).Distinct().Order()];

    public static int GetCourse(int hole) => hole / HoleNumbersPerCourse;

    /// <summary>Null for an unknown hole.</summary>
    public static int? GetPar(int hole) => Holes.GetValueOrDefault(hole)?.Par;

    public static bool Has(int stage) => All.TryGetValue(stage, out Hole[]? holes) && holes.Length > 0;

    public static int CountHoles(int stage) => All.TryGetValue(stage, out Hole[]? holes) ? holes.Length : 0;

    /// <summary>The pars of a stage's holes, in the order in which they are played.</summary>
    public static IEnumerable<int> GetPars(int stage) => All[stage].Select(static hole => hole.Par);

    /// <summary>Some holes of a stage, drawn at random but in their order.</summary>
    public static Hole[] DrawHoles(int stage, int count) =>
        [.. All[stage].Index().OrderBy(static _ => Random.Shared.Next())
            .Take(count).OrderBy(static hole => hole.Index).Select(static hole => hole.Item)];

    /// <summary>Draws a short hole of the same course and tee for a play-off, if possible one that hasn't been played.</summary>
    public static Hole DrawPlayOff(Hole[] playedHoles)
    {
        Hole last = playedHoles[^1];
        Hole[] candidates = [.. Holes.Values.Where(hole => hole.Par == 3 && hole.Tee == last.Tee && hole.Scene[..3] == last.Scene[..3])];
        Hole[] unplayed = [.. candidates.ExceptBy(playedHoles.Select(static hole => hole.Id), static hole => hole.Id)];
        Hole[] choices = unplayed.Length > 0 ? unplayed : candidates.Length > 0 ? candidates : playedHoles;
        return choices[Random.Shared.Next(choices.Length)];
    }
}
