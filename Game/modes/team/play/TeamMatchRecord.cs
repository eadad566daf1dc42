/*
 * Converts a match into a compact record and to and from JSON. One constructor takes the golfers
 * and results from the match data, the other reads them from stored JSON, and the JsonObject
 * property writes the same keys that the second one reads. Golfers and results are stored by name,
 * one entry per hole.
 */
using System.Text.Json.Nodes;

namespace Q4;

/// <summary>The stored record of a finished match: both teams' golfers and results for each hole.</summary>
public sealed class TeamMatchRecord
{
    /// <summary>
    /// Stored records are read by these keys. After a renaming, older ones would yield 0 or empty
    /// lists.
    /// </summary>
    const string STAGE_KEY = "StageID", BLUE_DECK_KEY = "Blue_Deck", RED_DECK_KEY = "Red_Deck", BLUE_RESULTS_KEY = "Blue_Results",
        RED_RESULTS_KEY = "Red_Results", PLAY_HOLE_COUNT_KEY = "PlayHoleCount";

    public TeamMatchRecord(TeamMatchLocalSaveData match)
    {
        (StageID, PlayHoleCount) = (match.StageID, match.PlayHoleCount);
        BlueDecks = GetGolfers(match.BlueData);
        RedDecks = GetGolfers(match.RedData);
        // Covers all holes in the shot data, even those beyond PlayHoleCount. Both teams need data
        // for the same number of holes.
        BlueResults = [.. Enumerable.Range(0, BlueDecks.Count).Select(match.GetHoleResult)];
        RedResults = [.. BlueResults.Select(ResultUtility.ForOpponent)];

        static List<eCHAR_TYPE> GetGolfers(TeamMatchSimulationData team) =>
            [.. team.ShotDatas.Select(static hole => hole.MatchShotBase.DeckInfo.charType)];
    }

    /// <summary>Unknown names are ignored.</summary>
    public TeamMatchRecord(JsonNode? record)
    {
        // Anything but a JSON object becomes null here, which leads to zeros and empty lists
        // rather than an exception.
        JsonObject? values = record as JsonObject;
        StageID = GetNumber(STAGE_KEY);
        PlayHoleCount = GetNumber(PLAY_HOLE_COUNT_KEY);
        BlueDecks = ConvertNames<eCHAR_TYPE>(BLUE_DECK_KEY);
        RedDecks = ConvertNames<eCHAR_TYPE>(RED_DECK_KEY);
        BlueResults = ConvertNames<eRESULT>(BLUE_RESULTS_KEY);
        RedResults = ConvertNames<eRESULT>(RED_RESULTS_KEY);

        int GetNumber(string key) => int.TryParse($"{values?[key]}", out int number) ? number : 0;

        // TryParse also accepts numbers as text, so IsDefined is needed to reject values that the
        // enum lacks. A rejected name is dropped and later entries move up, so an index then no
        // longer matches its hole.
        List<T> ConvertNames<T>(string key) where T : struct, Enum => values?[key] is not JsonArray names ? []
            : [.. names.Select(static name => Enum.TryParse($"{name}", out T value)
                && Enum.IsDefined(value) ? value : (T?)null).OfType<T>()];
    }

    public int StageID { get; }

    public List<eCHAR_TYPE> BlueDecks { get; }

    public List<eCHAR_TYPE> RedDecks { get; }

    public List<eRESULT> BlueResults { get; }

    public List<eRESULT> RedResults { get; }

    /// <summary>A match may have been decided before its last hole.</summary>
    public int PlayHoleCount { get; }

    /// <summary>
    /// Each access builds a new tree. A JSON node can have only one parent, so a shared one
    /// couldn't be added to two documents.
    /// </summary>
    public JsonObject JsonObject => new()
    {
        [STAGE_KEY] = StageID,
        [BLUE_DECK_KEY] = ConvertNames(BlueDecks),
        [RED_DECK_KEY] = ConvertNames(RedDecks),
        [BLUE_RESULTS_KEY] = ConvertNames(BlueResults.Select(GetStoredName)),
        [RED_RESULTS_KEY] = ConvertNames(RedResults.Select(GetStoredName)),
        [PLAY_HOLE_COUNT_KEY] = PlayHoleCount,
    };

    static JsonArray ConvertNames<T>(IEnumerable<T> values) => [.. values.Select(static value => (JsonNode)$"{value}")];

    /// <summary>Each result has several names. These are the ones used in records.</summary>
    static string GetStoredName(eRESULT result) => result switch { eRESULT.WINNER => "FIRST_", eRESULT.LOSE => "SECOND_", _ => "THIRD_" };
}
