using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>Somebody who takes part in the open invitational. Equals share a rank.</summary>
public sealed record OpenInvitationalRankInfo(long vexaKey, string teamName, int firstRoundScore, int secondRoundScore,
    int roundPlayCount, int birdPoint, eCHAR_TYPE Golfer)
{
    public int rank { get; init; }

    public int totalScore => Of(firstRoundScore) + Of(secondRoundScore);

    public bool IsMyPlayer => vexaKey == Login.playerID;

    public bool IsEqual(OpenInvitationalRankInfo other) =>
        (roundPlayCount, totalScore, birdPoint) == (other.roundPlayCount, other.totalScore, other.birdPoint);

    static int Of(int score) => score < SIZE_DEFINE.TOUR_DEFAULT_SCORE ? score : 0;

    /// <returns>Null if something is missing.</returns>
    public static OpenInvitationalRankInfo? Read(JsonNode? entry)
    {
        if (entry is not JsonObject || !long.TryParse($"{entry["vexaKey"]}", out long key)) return null;
        bool isKnown = byte.TryParse($"{(entry["charDeck"] as JsonArray)?.FirstOrDefault()}", out byte golfer);
        return new(key, $"{entry["teamName"]}", Number("firstRoundScore"), Number("secondRoundScore"), Number("roundPlayCount"),
            Number("birdPoint"), isKnown ? (eCHAR_TYPE)golfer : eCHAR_TYPE.NONE);

        int Number(string name) => int.TryParse($"{entry[name]}", out int number) ? number : 0;
    }
}
