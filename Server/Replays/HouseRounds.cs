using System.Globalization;
using System.Reflection;

namespace Plumefrolic.Server;

/// <summary>
/// Holes that golfers of the house have played, so that nobody ever lacks an opponent. The pilot's scenario "houserounds" records them:
/// a line has the hole, the strokes over par, the cup and the recording.
/// </summary>
static class HouseRounds
{
    /// <summary>The recording whose score comes nearest; null for a hole that nobody has played.</summary>
    public static string? Find(int hole, int score)
    {
        using var lines = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream("HouseRounds")!);
        string start = string.Create(CultureInfo.InvariantCulture, $"{hole},");
        (int Distance, string Content)? nearest = null;
        while (lines.ReadLine() is { } line)
        {
            if (!line.StartsWith(start, StringComparison.Ordinal)) continue;
            string[] cells = line.Split(',');
            int distance = Math.Abs(int.Parse(cells[1], CultureInfo.InvariantCulture) - score);
            if (nearest is null || distance < nearest.Value.Distance) nearest = (distance, cells[3]);
        }
        return nearest?.Content;
    }
}
