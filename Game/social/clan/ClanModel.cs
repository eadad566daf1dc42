using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>The public data of a clan.</summary>
public sealed class ClanModel
{
    public long uniqueId;
    public string name = "", masterName = "", introduction = "", nationalCode = "";
    public int memberCount;
    public int insideMarkId, outsideMarkId;
    public int score;
    public int joinScore;
    public JOIN_TYPE joinOption;

    /// <summary>The rank, starting with 1; 0 for a clan that isn't from a ranking.</summary>
    public int rank;

    public static ClanModel Of(long uniqueId, int score, CLUB_MAIN_INFO info) => new()
    {
        uniqueId = uniqueId, score = score, name = info.clubName.Text(), introduction = info.introduction.Text(),
        nationalCode = info.nationalCode.Text(),
        insideMarkId = info.insideMark, outsideMarkId = info.outsideMark, joinScore = info.joinScore,
        joinOption = (JOIN_TYPE)info.joinOption,
    };

    /// <returns>Null if the answer contains no clan.</returns>
    public static ClanModel? Of(JsonNode? json, int mostMembers) =>
        json is not JsonObject || json["clubUniqueId"] is null ? null : new ClanModel
        {
            uniqueId = Number(json["clubUniqueId"]), score = (int)Number(json["clubScore"]),
            joinOption = (JOIN_TYPE)Number(json["joinOption"]),
            joinScore = (int)Number(json["joinScore"]), outsideMarkId = (int)Number(json["outsideMark"]),
            insideMarkId = (int)Number(json["insideMark"]),
            memberCount = Math.Clamp((int)Number(json["memberSize"]), 0, mostMembers),
            name = Text(json["clubName"]), masterName = Text(json["masterName"]), introduction = Text(json["introduction"]),
            nationalCode = Text(json["nationalCode"]),
        };

    /// <summary>The web server sends numbers as numbers or as text.</summary>
    internal static long Number(JsonNode? value) => long.TryParse($"{value}", out long number) ? number : 0;

    internal static string Text(JsonNode? value) => value is JsonValue text && text.TryGetValue(out string? words) ? words : "";
}
