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
    public static List<TeamRankLine> Read(JsonNode? answer) => answer is not JsonArray places ? []
        : [.. places.OfType<JsonObject>().Select(Read).Where(static line => line.Name != "")
            .Select(static (line, i) => line with { Rank = i + 1 })];

    static TeamRankLine Read(JsonObject place)
    {
        long player = Number(place["vexaKey"]);
        string name = place["userId"] is { } told ? $"{told}" : Friends.GetFreind(player)?.teamName.Text() ?? "";
        return new TeamRankLine(0, player, name, (eCHAR_TYPE)Number(place["leaderCharIndex"]), (int)Number(place["score"] ?? place["lp"]));
    }

    public static long Number(JsonNode? told) => long.TryParse($"{told}", out long number) ? number : 0;
}
