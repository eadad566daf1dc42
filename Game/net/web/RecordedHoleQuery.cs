using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>Describes a recorded hole to search for.</summary>
/// <param name="Score">Relative to par.</param>
/// <param name="Key">From 1 to 5, different for each opponent of a round, so that they get different recordings.</param>
public readonly record struct RecordedHoleQuery(int Hole, int Score, int Cup, int Key)
{
    /// <summary>The golfer's driving distance in metres; null for any.</summary>
    public int? Power { get; init; }

    public JsonObject ToJson()
    {
        JsonObject query = CreateHoleQuery(Hole, Score);
        if (Power is { } power) query["powerStat"] = power;
        (query["holeCupIDX"], query["randKey"]) = (Cup, Key);
        return query;
    }

    public static JsonObject CreateHoleQuery(int hole, int score) =>
        new() { ["teamName"] = Login.teamName, ["holeId"] = hole, ["score"] = score };
}
