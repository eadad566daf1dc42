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
    public static int GetCup(int hole) => All.Value[hole].GroupBy(static recording => recording.Cup)
        .OrderByDescending(static cup => cup.Count()).ThenBy(static cup => cup.Key).FirstOrDefault()?.Key ?? 1;

    /// <summary>The number of recordings with exactly this score.</summary>
    public static int GetCount(int hole, int score, int? cup) =>
        All.Value[hole].Count(recording => recording.Score == score && (cup is null || recording.Cup == cup));

    /// <summary>
    /// The recording with the closest score, for the given cup if possible; null if the hole has none. Different keys select different
    /// recordings of the same quality.
    /// </summary>
    public static string? Find(int hole, int score, int? cup = null, int key = 0)
    {
        List<Recording> candidates = [.. All.Value[hole]];
        if (candidates.Count == 0) return null;
        int smallestDifference = candidates.Min(recording => Math.Abs(recording.Score - score));
        candidates.RemoveAll(recording => Math.Abs(recording.Score - score) > smallestDifference);
        int[] cups = [.. candidates.Select(static recording => recording.Cup).Distinct()];
        int chosenCup = cup is { } requestedCup && cups.Contains(requestedCup) ? requestedCup : cups[Random.Shared.Next(cups.Length)];
        candidates.RemoveAll(recording => recording.Cup != chosenCup);
        return Convert.ToBase64String(candidates[key % candidates.Count].Content);
    }

    static ILookup<int, Recording> Read()
    {
        using var lines = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream("HouseRounds")!);
        List<(int Hole, Recording Recording)> all = [];
        while (lines.ReadLine()?.Split(',') is [var hole, var score, var cup, var content])
            all.Add((ParseNumber(hole), new Recording(ParseNumber(score), ParseNumber(cup), Convert.FromBase64String(content))));
        return all.ToLookup(static line => line.Hole, static line => line.Recording);
    }

    static int ParseNumber(string cell) => int.Parse(cell, CultureInfo.InvariantCulture);
}
