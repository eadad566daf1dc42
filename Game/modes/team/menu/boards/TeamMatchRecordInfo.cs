using System.Globalization;
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>A finished team match, either the player's own or one against the player's defence.</summary>
/// <param name="Index">The number for requesting the details.</param>
/// <param name="PointChange">How many points the match has brought or cost the player.</param>
/// <param name="Result">The player's result.</param>
public sealed record TeamMatchRecordInfo(int Index, bool IsDefense, DateTime Date, TeamMatchUserInfo Opponent, int PointChange,
    eRESULT Result)
{
    public static List<TeamMatchRecordInfo> Parse(JsonNode? answer) =>
        answer is not JsonArray matches ? [] : [.. matches.OfType<JsonObject>().Select(Parse)];

    static TeamMatchRecordInfo Parse(JsonObject json)
    {
        var opponent = new TeamMatchUserInfo
        {
            userName = $"{json["opponentTeamName"]}", vexaKey = TeamRankLine.ParseNumber(json["opponentVexaKey"]),
            clubName = $"{json["opponentClubName"]}",
            clubInsideMark = GetNumber("opponentClubInsideMark"), clubOutsideMark = GetNumber("opponentClubOutsideMark"),
            ladderPoint = GetNumber("opponentLP"), rank = GetNumber("opponentRank"),
            firstCharacter = (eCHAR_TYPE)GetNumber("leaderCharIndex"),
        };
        return new TeamMatchRecordInfo(GetNumber("playIndex"), $"{json["playType"]}" is "defense" or "1",
            DateTime.TryParse($"{json["dateString"]}", CultureInfo.InvariantCulture, out DateTime date)
                ? date : DateTime.MinValue, opponent, GetNumber("LPChange"), (eRESULT)GetNumber("playResult"));

        int GetNumber(string name) => (int)TeamRankLine.ParseNumber(json[name]);
    }

    /// <summary>The team that gives up loses.</summary>
    public eRESULT Outcome => Result != eRESULT.GIVEUP ? Result : IsDefense ? eRESULT.WINNER : eRESULT.LOSE;

    public static string FormatChange(int change) => change < 0 ? $"{change}" : $"+{change}";
}
