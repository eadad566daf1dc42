using System.Globalization;
using System.Reflection;

namespace Plumefrolic.Server;

/// <summary>
/// Recorded holes of house players, so that there is always an opponent. They are created with the pilot's scenario "houserounds". Each
/// line contains the hole, the score relative to par, the cup and the recording.
/// </summary>
static class HouseRounds
{
    static readonly Lazy<ILookup<int, Recording>> All = new(Read);

    /// <param name="Score">Relative to par.</param>
    sealed record Recording(int Score, int Cup, byte[] Content);

    /// <summary>
    /// The cup with the most recordings of a hole, so that several opponents can play it at the same time; 1 if there are none.
    /// </summary>
    public static int CupOf(int hole) => All.Value[hole].GroupBy(static played => played.Cup)
        .OrderByDescending(static cup => cup.Count()).ThenBy(static cup => cup.Key).FirstOrDefault()?.Key ?? 1;

    /// <summary>The number of recordings with exactly this score.</summary>
    public static int CountOf(int hole, int score, int? cup) =>
        All.Value[hole].Count(played => played.Score == score && (cup is null || played.Cup == cup));

    /// <summary>
    /// The recording with the closest score, for the given cup if possible; null if the hole has none. Different keys select different
    /// recordings of the same quality.
    /// </summary>
    public static string? Find(int hole, int score, int? cup = null, int key = 0)
    {
        List<Recording> fitting = [.. All.Value[hole]];
        if (fitting.Count == 0) return null;
        int nearest = fitting.Min(played => Math.Abs(played.Score - score));
        fitting.RemoveAll(played => Math.Abs(played.Score - score) > nearest);
        int[] cups = [.. fitting.Select(static played => played.Cup).Distinct()];
        int chosen = cup is { } wanted && cups.Contains(wanted) ? wanted : cups[Random.Shared.Next(cups.Length)];
        fitting.RemoveAll(played => played.Cup != chosen);
        return Convert.ToBase64String(fitting[key % fitting.Count].Content);
    }

    static ILookup<int, Recording> Read()
    {
        using var lines = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream("HouseRounds")!);
        List<(int Hole, Recording Recording)> all = [];
        while (lines.ReadLine()?.Split(',') is [var hole, var score, var cup, var content])
            all.Add((Number(hole), new Recording(Number(score), Number(cup), Convert.FromBase64String(content))));
        return all.ToLookup(static line => line.Hole, static line => line.Recording);
    }

    static int Number(string cell) => int.Parse(cell, CultureInfo.InvariantCulture);
}
