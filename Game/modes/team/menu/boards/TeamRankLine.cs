using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>A place in the season's ranking.</summary>
/// <param name="Rank">0 for none.</param>
/// <param name="Leader">The golfer shown if the player hasn't chosen a picture.</param>
/// <param name="Points">Below 0 for none.</param>
public sealed record TeamRankLine(int Rank, long Player, string Name, eCHAR_TYPE Leader, int Points)
{
    public bool IsOwn => Player == Login.playerID;

    /// <summary>A line for the player, for use while the player isn't in the list.</summary>
    public static TeamRankLine Own
    {
        get
        {
            TEAMRANKING_INFO season = TeamMatches.ServerInfoData;
            return new TeamRankLine(season.rank, Login.playerID, Login.teamName, Golfers.m_leaderCharacter,
                season.ladderPoint > 0 ? season.ladderPoint : -1);
        }
    }

    /// <summary>
    /// Best first. In the friends' list the names are missing and the points have another key. Former friends are left out.
    /// </summary>
    public static List<TeamRankLine> Parse(JsonNode? answer) => answer is not JsonArray entries ? []
        : [.. entries.OfType<JsonObject>().Select(Parse).Where(static line => line.Name != "")
            .Select(static (line, i) => line with { Rank = i + 1 })];

    static TeamRankLine Parse(JsonObject entry)
    {
        long player = ParseNumber(entry["vexaKey"]);
        string name = entry["userId"] is { } userId ? $"{userId}" : Friends.GetFreind(player)?.teamName.Text() ?? "";
        return new TeamRankLine(0, player, name, (eCHAR_TYPE)ParseNumber(entry["leaderCharIndex"]),
            (int)ParseNumber(entry["score"] ?? entry["lp"]));
    }

    public static long ParseNumber(JsonNode? node) => long.TryParse($"{node}", out long number) ? number : 0;
}
