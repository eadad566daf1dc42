using System.Globalization;
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>A finished team match, either the player's own or one against the player's defence.</summary>
/// <param name="Index">The number for requesting the details.</param>
/// <param name="Change">How many points the match has brought or cost the player.</param>
/// <param name="Result">The player's result.</param>
public sealed record TeamMatchRecordInfo(int Index, bool IsDefense, DateTime Date, TeamMatchUserInfo Opponent, int Change, eRESULT Result)
{
    public static List<TeamMatchRecordInfo> Read(JsonNode? answer) =>
        answer is not JsonArray matches ? [] : [.. matches.OfType<JsonObject>().Select(Read)];

    static TeamMatchRecordInfo Read(JsonObject told)
    {
        var opponent = new TeamMatchUserInfo
        {
            userName = $"{told["opponentTeamName"]}", vexaKey = TeamRankLine.Number(told["opponentVexaKey"]),
            clubName = $"{told["opponentClubName"]}",
            clubInsideMark = Number("opponentClubInsideMark"), clubOutsideMark = Number("opponentClubOutsideMark"),
            ladderPoint = Number("opponentLP"), rank = Number("opponentRank"), firstCharacter = (eCHAR_TYPE)Number("leaderCharIndex"),
        };
        return new TeamMatchRecordInfo(Number("playIndex"), $"{told["playType"]}" is "defense" or "1",
            DateTime.TryParse($"{told["dateString"]}", CultureInfo.InvariantCulture, out DateTime date)
                ? date : DateTime.MinValue, opponent, Number("LPChange"), (eRESULT)Number("playResult"));

        int Number(string name) => (int)TeamRankLine.Number(told[name]);
    }

    /// <summary>The team that gives up loses.</summary>
    public eRESULT Outcome => Result != eRESULT.GIVEUP ? Result : IsDefense ? eRESULT.WINNER : eRESULT.LOSE;

    public static string SignedText(int change) => change < 0 ? $"{change}" : $"+{change}";
}
