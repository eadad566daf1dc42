using System.Globalization;
using System.Reflection;

namespace Plumefrolic.Server;

/// <summary>
/// Holes that golfers of the house have played, so that nobody ever lacks an opponent. The pilot's scenario "houserounds" records them:
/// a line has the hole, the strokes over par, the cup and the recording.
/// </summary>
static class HouseRounds
{
    /// <summary>
    /// The recording whose score comes nearest, on the wanted cup if there is one; null for a hole that nobody has played. Others who ask by
    /// another key get another one that is as good.
    /// </summary>
    public static string? Find(int hole, int score, int? cup = null, int key = 0)
    {
        using var lines = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream("HouseRounds")!);
        string start = string.Create(CultureInfo.InvariantCulture, $"{hole},");
        var best = (Distance: int.MaxValue, Elsewhere: true);
        List<string> fitting = [];
        while (lines.ReadLine() is { } line)
        {
            if (!line.StartsWith(start, StringComparison.Ordinal)) continue;
            string[] cells = line.Split(',');
            var now = (Math.Abs(Number(cells[1]) - score), Number(cells[2]) != (cup ?? Number(cells[2])));
            if (now.CompareTo(best) > 0) continue;
            if (now != best) fitting.Clear();
            best = now;
            fitting.Add(cells[3]);
        }
        return fitting.Count > 0 ? fitting[key % fitting.Count] : null;
    }

    static int Number(string cell) => int.Parse(cell, CultureInfo.InvariantCulture);
}
