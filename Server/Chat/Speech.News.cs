using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Plumefrolic.Server;

/// <content>News about a player, reported by that player's own client. The first name in it is always the player's.</content>
sealed partial class Speech
{
    /// <summary>News that only the server can create: a member joins or leaves a clan, and a clan's missions start or end.</summary>
    public const int MemberJoins = 9, MemberLeaves = 10, MissionBegins = 16, MissionEnds = 17;

    /// <summary>A member gets a new position from another one. The client reports which; the default is the leader.</summary>
    public const int NewPosition = 14;

    const int FirstClanNews = 11, LastClanNews = 15, FirstPlayerNews = 4, LastNews = 21;
    const int ClanDisplay = 2, AlarmDisplay = 3;
    const int ClothesNews = 5, ScrollNews = 6, RecordNews = 8;
    const int MaxValues = 3, MaxListLength = 40;

    /// <summary>The text key for any item that isn't gear.</summary>
    const string GenericItemKey = "830001";

    /// <summary>The text keys of the names that news can contain. Clients translate them.</summary>
    static readonly Dictionary<long, string> StageNames = GetNames("STAGE_TABLE"),
        ItemNames = GetNames("GEAR_TABLE", "COSTUME_TABLE", "GEAR_SCROLL_TABLE"),
        BoxNames = GetNames("LUCKYBOX_TABLE");

    /// <summary>Packages use the name from the shop.</summary>
    static readonly HashSet<string> PackageNames =
        [.. TableRow.Read("SHOP_TABLE").Where(static row => row.Text("OUT_TYPE") == nameof(eITEM_TYPE.PACKAGE))
            .Select(static row => row.Text("ITEM_TITLE"))];

    static readonly string[] NumberFields = ["rank", "enchant", "skillCardId", "skillCardEnchant", "fittingLevel", "fittingChar"],
        ListFields = ["abt", "abtBonus", "abtEnchant", "abtFitting"];

    /// <exception cref="Refusal">The kind of news doesn't exist, or the client may not report it.</exception>
    public string WriteNews(string name, long player, JsonElement report, bool isForClan)
    {
        int type = report.GetProperty("notice_type").GetInt32();
        bool isClanNews = type is >= FirstClanNews and <= LastClanNews;
        if (type is < FirstPlayerNews or MemberJoins or MemberLeaves or MissionBegins or MissionEnds or > LastNews
            || isClanNews != isForClan)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_PARAM_VALUE_ERROR);
        JsonObject news = Write("", player, "", CHAT_CONTENT.NOTICE, eCHAT_TYPE.TEXT);
        (news["display_mode"], news["notice_type"]) = (isForClan ? ClanDisplay : type == RecordNews ? 0 : AlarmDisplay, type);
        long[] values = [.. report.GetProperty("notice_value")
            .EnumerateArray().Take(MaxValues).Select(static value => long.Parse(value.GetString() ?? "", CultureInfo.InvariantCulture))];
        string[] names = isForClan ? [.. values.Select(member => sessions.Find(member)?.Name ?? "")]
            : GetNames(type, values.ElementAtOrDefault(1));
        if (!isForClan && type is not (ClothesNews or ScrollNews or RecordNews) && !sessions.HasGear(player, values[1]))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM);
        if (names.Length > 0 && values.Length > 0) (names[0], values[0]) = (name, player);
        (news["notice_word"], news["notice_value"]) =
            (new JsonArray([.. names]), new JsonArray([.. values.Select(static value => (JsonNode)$"{value}")]));
        foreach (string number in NumberFields)
            if (report.TryGetProperty(number, out JsonElement value)) news[number] = value.GetInt32();
        foreach (string row in ListFields)
            if (report.TryGetProperty(row, out JsonElement list))
                news[row] = new JsonArray([.. list.EnumerateArray().Take(MaxListLength)
                    .Select(static value => (JsonNode)value.GetInt32())]);
        if (report.TryGetProperty("getSource", out JsonElement source) && source.GetString() is { } box
            && (BoxNames.ContainsValue(box) || PackageNames.Contains(box))) news["getSource"] = box;
        return PlainJson.Write(news);
    }

    /// <param name="members">The members concerned; empty for news about the whole clan.</param>
    /// <returns>Null if one of them has no name.</returns>
    public string? WriteClanNews(int type, params IReadOnlyList<long> members)
    {
        string?[] names = [.. members.Select(member => sessions.Find(member)?.Name)];
        if (names.Contains(null)) return null;
        JsonObject news = Write("", members.FirstOrDefault(), "", CHAT_CONTENT.NOTICE, eCHAT_TYPE.TEXT);
        (news["display_mode"], news["notice_type"]) = (ClanDisplay, type);
        (news["notice_word"], news["notice_value"]) =
            (new JsonArray([.. names]), new JsonArray([.. members.Select(static member => (JsonNode)$"{member}")]));
        return PlainJson.Write(news);
    }

    static Dictionary<long, string> GetNames(params string[] tables) =>
        tables.SelectMany(TableRow.Read).DistinctBy(static row => row.Long("ID"))
            .ToDictionary(static row => row.Long("ID"), static row => row.Text("NAME"));

    /// <summary>
    /// The names come from the server's tables instead of the client, which only sends IDs. The first place is for the player.
    /// </summary>
    static string[] GetNames(int type, long id)
    {
        if (!(type == RecordNews ? StageNames : ItemNames).TryGetValue(id, out string? name))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_PARAM_VALUE_ERROR);
        return type is ClothesNews or ScrollNews ? ["", name, GenericItemKey] : ["", name];
    }
}
