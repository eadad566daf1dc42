using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Plumefrolic.Server;

/// <summary>
/// Creates the messages of players. The client only provides the text: the server sets the sender, the time and the place, so that nobody
/// can impersonate another player or the game itself.
/// </summary>
sealed partial class Speech(Sessions sessions, TimeProvider clock)
{
    /// <summary>The additional fields of invitations, with checks of their values.</summary>
    static readonly (string Name, Func<JsonValue, bool> IsValid)[] InvitationFields =
    [
        ("user_grade", static value => IsOneOf<eMATCH_GRADE>(value)),
        ("other_uid", static value => value.TryGetValue(out string? key) && long.TryParse(key, CultureInfo.InvariantCulture, out _)),
        ("friendly_state", IsOneOf<eCHAT_GAMEINVITE_STATE>),
        ("switch_state", IsOneOf<eCHAT_GAMEINVITE_STATE>),
        ("clanwar_state", IsOneOf<eCHAT_GAMEINVITE_STATE>),
        ("roomIndex", static value => value.TryGetValue(out ushort _)),
        ("stage_id", static value => value.TryGetValue(out int _)),
    ];

    static bool IsOneOf<T>(JsonValue value) where T : struct, Enum =>
        value.TryGetValue(out string? name) && Enum.GetNames<T>().Contains(name);

    /// <returns>Null if there is nothing to forward.</returns>
    public JsonObject? Clean(ChatClient speaker, string json, CHAT_CONTENT content)
    {
        try
        {
            if (JsonNode.Parse(json) is not JsonObject line || !line.TryGetPropertyValue("chat_type", out JsonNode? kind)) return null;
            var type = (eCHAT_TYPE)(int)kind!;
            string text = TextCleaner.Clean((string?)line["msg"] ?? "", ChatRules.MaxLineLength);
            bool isInvitation = type.IsInvitation();
            bool isValid = isInvitation || (type == eCHAT_TYPE.TEXT ? text != "" : type == eCHAT_TYPE.EMOTICON
                && int.TryParse(text, CultureInfo.InvariantCulture, out _));
            if (!isValid || sessions.Find(speaker.Key!.Value) is not var (team, leader)) return null;
            JsonObject result = Write(team, speaker.Key.Value, text, content, type);
            (result["lang_code"], result["user_char"]) = (speaker.Language, (int)leader);
            if (isInvitation)
                foreach ((string name, Func<JsonValue, bool> isFieldValid) in InvitationFields)
                    if (line[name] is JsonValue value && isFieldValid(value)) result[name] = value.DeepClone();
            return result;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or FormatException or ArgumentException)
        {
            return null;
        }
    }

    /// <returns>Null if the text is empty.</returns>
    public string? Introduce(long member, string text)
    {
        string cleanText = TextCleaner.Clean(text, ChatRules.MaxLineLength);
        if (cleanText == "" || sessions.Find(member) is not var (name, leader)) return null;
        JsonObject line = Write(name, member, cleanText, CHAT_CONTENT.CLAN, eCHAT_TYPE.TEXT);
        line["user_char"] = (int)leader;
        return PlainJson.Write(line);
    }

    public string Write(HousePlayer speaker, string text, CHAT_CONTENT content) =>
        PlainJson.Write(Write(speaker.Name, speaker.Key, text, content, eCHAT_TYPE.TEXT));

    JsonObject Write(string name, long key, string text, CHAT_CONTENT content, eCHAT_TYPE type) => new()
    {
        ["lang_code"] = 0,
        ["user_name"] = name,
        ["user_uid"] = $"{key}",
        ["chat_type"] = (int)type,
        ["timestamp"] = ChatTime.Write(clock.GetUtcNow().UtcDateTime),
        ["msg"] = text,
        ["chat_mode"] = (int)content,
    };
}
