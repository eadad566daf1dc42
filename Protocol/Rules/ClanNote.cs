using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace NetMessage;

/// <summary>A note that a player has pinned to the clan's board. It is sent as a small JSON object of strings.</summary>
/// <param name="Emoticon">0 for a text note.</param>
public sealed record ClanNote(string Author, long Player, string Text, int Emoticon)
{
    public const int MaxTextLength = 100;

    /// <returns>Null if it is too long. Escaped characters need more space.</returns>
    public string? Write()
    {
        string json = PlainJson.Write(new JsonObject
        {
            ["user_name"] = Author, ["msg"] = Text, ["user_uid"] = Player.ToString(CultureInfo.InvariantCulture),
            ["emoticonId"] = Emoticon.ToString(CultureInfo.InvariantCulture),
        });
        return json.Length < SIZE_DEFINE.MAX_CLUB_BOARD_MESSAGE_DB_SIZE ? json : null;
    }

    /// <returns>Null if the text isn't a valid note.</returns>
    public static ClanNote? Read(string json)
    {
        try
        {
            if (JsonNode.Parse(json) is not JsonObject { Count: 4 } note) return null;
            return new ClanNote((string)note["user_name"]!, long.Parse((string)note["user_uid"]!, CultureInfo.InvariantCulture),
                (string)note["msg"]!,
                int.Parse((string)note["emoticonId"]!, CultureInfo.InvariantCulture));
        }
        catch (Exception exception) when (exception is JsonException
            or InvalidOperationException or FormatException or OverflowException or ArgumentException)
        {
            return null;
        }
    }
}
