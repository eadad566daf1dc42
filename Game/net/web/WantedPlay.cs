using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>How a hole should have been played that is looked for among the recorded ones.</summary>
/// <param name="Score">Relative to par.</param>
/// <param name="Key">Each opponent of a round has another, from 1 to 5, and so meets another recording.</param>
public readonly record struct WantedPlay(int Hole, int Score, int Cup, int Key)
{
    /// <summary>How far its golfer should drive, in metres; null for any.</summary>
    public int? Power { get; init; }

    public JsonObject Write()
    {
        JsonObject wanted = WriteHole(Hole, Score);
        if (Power is { } power) wanted["powerStat"] = power;
        (wanted["holeCupIDX"], wanted["randKey"]) = (Cup, Key);
        return wanted;
    }

    public static JsonObject WriteHole(int hole, int score) =>
        new() { ["teamName"] = Login.teamName, ["holeId"] = hole, ["score"] = score };
}
