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

    public static ClanModel FromServer(long uniqueId, int score, CLUB_MAIN_INFO info) => new()
    {
        uniqueId = uniqueId, score = score, name = info.clubName.Text(), introduction = info.introduction.Text(),
        nationalCode = info.nationalCode.Text(),
        insideMarkId = info.insideMark, outsideMarkId = info.outsideMark, joinScore = info.joinScore,
        joinOption = (JOIN_TYPE)info.joinOption,
    };

    /// <returns>Null if the answer contains no clan.</returns>
    public static ClanModel? FromServer(JsonNode? json, int maxMembers) =>
        json is not JsonObject || json["clubUniqueId"] is null ? null : new ClanModel
        {
            uniqueId = ReadNumber(json["clubUniqueId"]), score = (int)ReadNumber(json["clubScore"]),
            joinOption = (JOIN_TYPE)ReadNumber(json["joinOption"]),
            joinScore = (int)ReadNumber(json["joinScore"]), outsideMarkId = (int)ReadNumber(json["outsideMark"]),
            insideMarkId = (int)ReadNumber(json["insideMark"]),
            memberCount = Math.Clamp((int)ReadNumber(json["memberSize"]), 0, maxMembers),
            name = ReadText(json["clubName"]), masterName = ReadText(json["masterName"]), introduction = ReadText(json["introduction"]),
            nationalCode = ReadText(json["nationalCode"]),
        };

    /// <summary>The web server sends numbers as numbers or as text.</summary>
    internal static long ReadNumber(JsonNode? value) => long.TryParse($"{value}", out long number) ? number : 0;

    internal static string ReadText(JsonNode? value) => value is JsonValue jsonValue && jsonValue.TryGetValue(out string? text) ? text : "";
}
