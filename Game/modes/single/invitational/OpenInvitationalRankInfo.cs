using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>A participant of the open invitational.</summary>
/// <param name="rank">Equal players share it.</param>
public sealed record OpenInvitationalRankInfo(int rank, long vexaKey, string teamName, int firstRoundScore, int secondRoundScore,
    int roundPlayCount, int birdPoint, IReadOnlyList<eCHAR_TYPE> Team)
{
    public int totalScore => GetCountedScore(firstRoundScore) + GetCountedScore(secondRoundScore);

    public bool IsMyPlayer => vexaKey == Login.playerID;

    static int GetCountedScore(int score) => score < SIZE_DEFINE.TOUR_DEFAULT_SCORE ? score : 0;

    /// <param name="week">The player's results in that week.</param>
    public static OpenInvitationalRankInfo CreateForPlayer(int rank, OPENINVITATIONAL_INFO week) =>
        new(rank, Login.playerID, Login.teamName,
            week.roundInfos[0].score, week.roundInfos[1].score,
            week.roundInfos.Count(static round => round.score < SIZE_DEFINE.TOUR_DEFAULT_SCORE),
            week.roundInfos.Sum(static round => round.birdPoint),
            [.. week.charDeck.Where(static golfer => golfer != SIZE_DEFINE.NOT_EQUIP).Select(static golfer => (eCHAR_TYPE)golfer)]);

    /// <returns>Null if something is missing.</returns>
    public static OpenInvitationalRankInfo? Read(JsonNode? entry)
    {
        if (entry is not JsonObject || !long.TryParse($"{entry["vexaKey"]}", out long key)) return null;
        eCHAR_TYPE[] team = [.. (entry["charDeck"] as JsonArray ?? []).Select(static golfer =>
            byte.TryParse($"{golfer}", out byte golferType) ? (eCHAR_TYPE)golferType : eCHAR_TYPE.NONE)];
        return new(ReadNumber("rank"), key, $"{entry["teamName"]}", ReadNumber("firstRoundScore"), ReadNumber("secondRoundScore"),
            ReadNumber("roundPlayCount"), ReadNumber("birdPoint"), team);

        int ReadNumber(string name) => int.TryParse($"{entry[name]}", out int number) ? number : 0;
    }
}
