using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>Somebody who takes part in the open invitational.</summary>
/// <param name="rank">Equals share it.</param>
public sealed record OpenInvitationalRankInfo(int rank, long vexaKey, string teamName, int firstRoundScore, int secondRoundScore,
    int roundPlayCount, int birdPoint, eCHAR_TYPE Golfer)
{
    public int totalScore => Of(firstRoundScore) + Of(secondRoundScore);

    public bool IsMyPlayer => vexaKey == Login.playerID;

    static int Of(int score) => score < SIZE_DEFINE.TOUR_DEFAULT_SCORE ? score : 0;

    /// <param name="week">What the player has made of it.</param>
    public static OpenInvitationalRankInfo OfPlayer(int rank, OPENINVITATIONAL_INFO week) => new(rank, Login.playerID, Login.teamName,
        week.roundInfos[0].score, week.roundInfos[1].score, week.roundInfos.Count(static round => round.score < SIZE_DEFINE.TOUR_DEFAULT_SCORE),
        week.roundInfos.Sum(static round => round.birdPoint), (eCHAR_TYPE)week.charDeck[0]);

    /// <returns>Null if something is missing.</returns>
    public static OpenInvitationalRankInfo? Read(JsonNode? entry)
    {
        if (entry is not JsonObject || !long.TryParse($"{entry["vexaKey"]}", out long key)) return null;
        bool isKnown = byte.TryParse($"{(entry["charDeck"] as JsonArray)?.FirstOrDefault()}", out byte golfer);
        return new(Number("rank"), key, $"{entry["teamName"]}", Number("firstRoundScore"), Number("secondRoundScore"), Number("roundPlayCount"),
            Number("birdPoint"), isKnown ? (eCHAR_TYPE)golfer : eCHAR_TYPE.NONE);

        int Number(string name) => int.TryParse($"{entry[name]}", out int number) ? number : 0;
    }
}
