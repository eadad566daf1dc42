using System.Globalization;
using System.Text.Json;

namespace Plumefrolic.Server;

/// <summary>
/// The win rates in team matches: of golfers per hole, and of caddies per match. With few results, they are close to one half.
/// </summary>
sealed class TeamWinRates(TeamRecords records)
{
    const int MatchesConsidered = 500, AssumedGames = 20;

    /// <summary>The field of a match record that contains the caddie.</summary>
    public const string Caddie = "Caddie";

    public string OfGolfers(int course) => ComputeRates(static golfer => ((eCHAR_TYPE)golfer).IsGolfer(), record =>
        int.TryParse(record.GetProperty("StageID").ToString(), out int stage) && stage / 10 == course ? Holes(record) : []);

    static IEnumerable<(eCHAR_TYPE, bool?)> Holes(JsonElement record)
    {
        _ = int.TryParse(record.GetProperty("PlayHoleCount").ToString(), out int playedHoles); // the record also holds unplayed holes
        foreach (string team in (string[])["Blue", "Red"])
            foreach ((JsonElement golfer, JsonElement result) in record.GetProperty($"{team}_Deck")
                .EnumerateArray().Zip(record.GetProperty($"{team}_Results").EnumerateArray()).Take(playedHoles))
                if (Enum.TryParse(golfer.ToString(), out eCHAR_TYPE who)) yield return (who, IsWon(result.ToString()));
    }

    /// <summary>Null for a halved hole.</summary>
    static bool? IsWon(string result) =>
        Enum.TryParse(result, out eRESULT parsed) ? parsed switch { eRESULT.WINNER => true, eRESULT.LOSE => false, _ => null } : null;

    public string OfCaddies() => ComputeRates<eCADDIE_TYPE>(static caddie => caddie < (int)eCADDIE_TYPE.MAX, static record =>
    {
        if (!record.TryGetProperty(Caddie, out JsonElement value) || !Enum.TryParse(value.ToString(), out eCADDIE_TYPE caddie)) return [];
        int lead = record.GetProperty("Blue_Results").EnumerateArray()
            .Sum(static hole => IsWon(hole.ToString()) switch { true => 1, false => -1, _ => 0 });
        return lead == 0 ? [] : [(caddie, lead > 0)];
    });

    string ComputeRates<T>(Func<int, bool> isCounted, Func<JsonElement, IEnumerable<(T Who, bool? Won)>> read) where T : struct, Enum
    {
        Dictionary<T, (int Won, int Played)> sums = [];
        foreach (string text in records.LatestOfAll(MatchesConsidered))
        {
            using JsonDocument record = JsonDocument.Parse(text);
            foreach ((T who, bool? hasWon) in TryRead(record.RootElement))
                if (hasWon is { } isWon)
                    sums[who] = sums.GetValueOrDefault(who) is var sum ? (sum.Won + (isWon ? 1 : 0), sum.Played + 1) : default;
        }
        return RecordJson.Write(Enum.GetValues<T>().Where(who => isCounted(Convert.ToInt32(who, CultureInfo.InvariantCulture)))
            .Select(who => (Who: who, Sum: sums.GetValueOrDefault(who))).Select(static entry => new
            {
                ID = $"{entry.Who}",
                winRate = ((entry.Sum.Won + AssumedGames / 2) * 100f / (entry.Sum.Played + AssumedGames))
                    .ToString("0.0", CultureInfo.InvariantCulture),
            }));

        List<(T, bool?)> TryRead(JsonElement record)
        {
            try
            {
                return [.. read(record)];
            }
            catch (Exception exception) when (exception is KeyNotFoundException or InvalidOperationException)
            {
                return []; // the record has an unknown format
            }
        }
    }
}
