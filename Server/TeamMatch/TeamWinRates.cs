using System.Globalization;
using System.Text.Json;

namespace Plumefrolic.Server;

/// <summary>
/// The win rates in team matches: of golfers per hole, and of caddies per match. With few results, they are close to one half.
/// </summary>
sealed class TeamWinRates(TeamRecords records, TimeProvider clock)
{
    const int MatchesConsidered = 500, AssumedGames = 20;

    /// <summary>Reading more records takes too long for each request, because anybody can ask for the rates.</summary>
    const int MaxUncached = 20;

    /// <summary>The field of a match record that contains the caddie.</summary>
    public const string Caddie = "Caddie";

    /// <summary>The results of all golfers and caddies.</summary>
    sealed class Results
    {
        public int MatchCount { get; set; }

        public Dictionary<(int Course, eCHAR_TYPE Golfer), (int Won, int Played)> OfGolfers { get; } = [];

        public Dictionary<eCADDIE_TYPE, (int Won, int Played)> OfCaddies { get; } = [];
    }

    readonly CachedQuery<Results> results =
        new(() => ReadResults(records.LatestOfAll(MatchesConsidered)), static found => found.MatchCount <= MaxUncached, clock);

    public string OfGolfers(int course)
    {
        Results found = results.Find();
        return DescribeRates<eCHAR_TYPE>(static golfer => ((eCHAR_TYPE)golfer).IsGolfer(),
            golfer => found.OfGolfers.GetValueOrDefault((course, golfer)));
    }

    public string OfCaddies()
    {
        Results found = results.Find();
        return DescribeRates<eCADDIE_TYPE>(static caddie => caddie < (int)eCADDIE_TYPE.MAX,
            caddie => found.OfCaddies.GetValueOrDefault(caddie));
    }

    static Results ReadResults(List<string> playRecords)
    {
        var results = new Results { MatchCount = playRecords.Count };
        foreach (string text in playRecords)
        {
            using JsonDocument record = JsonDocument.Parse(text);
            foreach ((var golfer, bool? isWon) in TryRead(record.RootElement, ReadHoles)) Count(results.OfGolfers, golfer, isWon);
            foreach ((eCADDIE_TYPE caddie, bool? isWon) in TryRead(record.RootElement, ReadCaddie)) Count(results.OfCaddies, caddie, isWon);
        }
        return results;
    }

    static List<(T, bool?)> TryRead<T>(JsonElement record, Func<JsonElement, IEnumerable<(T, bool?)>> read)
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

    /// <param name="hasWon">Null for a tie, which doesn't count.</param>
    static void Count<T>(Dictionary<T, (int Won, int Played)> sums, T who, bool? hasWon) where T : notnull
    {
        if (hasWon is not { } isWon) return;
        (int won, int played) = sums.GetValueOrDefault(who);
        sums[who] = (won + (isWon ? 1 : 0), played + 1);
    }

    static IEnumerable<((int Course, eCHAR_TYPE Golfer), bool?)> ReadHoles(JsonElement record)
    {
        if (!int.TryParse(record.GetProperty("StageID").ToString(), out int stage)) yield break;
        _ = int.TryParse(record.GetProperty("PlayHoleCount").ToString(), out int playedHoles); // the record also holds unplayed holes
        foreach (string team in (string[])["Blue", "Red"])
            foreach ((JsonElement golfer, JsonElement result) in record.GetProperty($"{team}_Deck")
                .EnumerateArray().Zip(record.GetProperty($"{team}_Results").EnumerateArray()).Take(playedHoles))
                if (Enum.TryParse(golfer.ToString(), out eCHAR_TYPE who)) yield return ((stage / 10, who), IsWon(result.ToString()));
    }

    static IEnumerable<(eCADDIE_TYPE, bool?)> ReadCaddie(JsonElement record)
    {
        if (!record.TryGetProperty(Caddie, out JsonElement value) || !Enum.TryParse(value.ToString(), out eCADDIE_TYPE caddie)) return [];
        int lead = record.GetProperty("Blue_Results").EnumerateArray()
            .Sum(static hole => IsWon(hole.ToString()) switch { true => 1, false => -1, _ => 0 });
        return lead == 0 ? [] : [(caddie, lead > 0)];
    }

    /// <summary>Null for a halved hole.</summary>
    static bool? IsWon(string result) =>
        Enum.TryParse(result, out eRESULT parsed) ? parsed switch { eRESULT.WINNER => true, eRESULT.LOSE => false, _ => null } : null;

    static string DescribeRates<T>(Func<int, bool> isCounted, Func<T, (int Won, int Played)> getSum) where T : struct, Enum =>
        RecordJson.Write(Enum.GetValues<T>().Where(who => isCounted(Convert.ToInt32(who, CultureInfo.InvariantCulture)))
            .Select(who => (Who: who, Sum: getSum(who))).Select(static entry => new
            {
                ID = $"{entry.Who}",
                winRate = ((entry.Sum.Won + AssumedGames / 2) * 100f / (entry.Sum.Played + AssumedGames))
                    .ToString("0.0", CultureInfo.InvariantCulture),
            }));
}
