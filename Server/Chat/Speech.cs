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
    static readonly (string Name, Func<JsonValue, bool> IsSound)[] Extras =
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
    public JsonObject? Clean(ChatClient speaker, string said, CHAT_CONTENT where)
    {
        try
        {
            if (JsonNode.Parse(said) is not JsonObject line || !line.TryGetPropertyValue("chat_type", out JsonNode? kind)) return null;
            var type = (eCHAT_TYPE)(int)kind!;
            string words = Writing.Clean((string?)line["msg"] ?? "", ChatRules.MaxLineLength);
            bool isInvitation = type.IsInvitation();
            bool isSound = isInvitation || (type == eCHAT_TYPE.TEXT ? words != "" : type == eCHAT_TYPE.EMOTICON
                && int.TryParse(words, CultureInfo.InvariantCulture, out _));
            if (!isSound || sessions.Find(speaker.Key!.Value) is not var (team, leader)) return null;
            JsonObject written = Write(team, speaker.Key.Value, words, where, type);
            (written["lang_code"], written["user_char"]) = (speaker.Language, (int)leader);
            if (isInvitation)
                foreach ((string name, Func<JsonValue, bool> isFit) in Extras)
                    if (line[name] is JsonValue value && isFit(value)) written[name] = value.DeepClone();
            return written;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or FormatException or ArgumentException)
        {
            return null;
        }
    }

    /// <returns>Null if the text is empty.</returns>
    public string? Introduce(long member, string words)
    {
        string clean = Writing.Clean(words, ChatRules.MaxLineLength);
        if (clean == "" || sessions.Find(member) is not var (name, leader)) return null;
        JsonObject line = Write(name, member, clean, CHAT_CONTENT.CLAN, eCHAT_TYPE.TEXT);
        line["user_char"] = (int)leader;
        return PlainJson.Write(line);
    }

    public string Write(HousePlayer speaker, string words, CHAT_CONTENT where) =>
        PlainJson.Write(Write(speaker.Name, speaker.Key, words, where, eCHAT_TYPE.TEXT));

    JsonObject Write(string name, long key, string words, CHAT_CONTENT where, eCHAT_TYPE type) => new()
    {
        ["lang_code"] = 0,
        ["user_name"] = name,
        ["user_uid"] = $"{key}",
        ["chat_type"] = (int)type,
        ["timestamp"] = ChatTime.Write(clock.GetUtcNow().UtcDateTime),
        ["msg"] = words,
        ["chat_mode"] = (int)where,
    };
}
