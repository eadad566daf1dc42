using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace NetMessage;

/// <summary>What somebody has pinned to the board of his clan, as it travels: a small object of texts.</summary>
/// <param name="Emoticon">0 for written words.</param>
public sealed record ClanNote(string Author, long Player, string Text, int Emoticon)
{
    public const int LongestText = 100;

    /// <returns>Null if it doesn't fit on a note: signs that must be marked take more room.</returns>
    public string? Write()
    {
        string written = PlainJson.Write(new JsonObject
        {
            ["user_name"] = Author, ["msg"] = Text, ["user_uid"] = Player.ToString(CultureInfo.InvariantCulture),
            ["emoticonId"] = Emoticon.ToString(CultureInfo.InvariantCulture),
        });
        return written.Length < SIZE_DEFINE.MAX_CLUB_BOARD_MESSAGE_DB_SIZE ? written : null;
    }

    /// <returns>Null if it is no note.</returns>
    public static ClanNote? Read(string written)
    {
        try
        {
            if (JsonNode.Parse(written) is not JsonObject { Count: 4 } note) return null;
            return new ClanNote((string)note["user_name"]!, long.Parse((string)note["user_uid"]!, CultureInfo.InvariantCulture),
                (string)note["msg"]!,
                int.Parse((string)note["emoticonId"]!, CultureInfo.InvariantCulture));
        }
        catch (Exception fault) when (fault is JsonException
            or InvalidOperationException or FormatException or OverflowException or ArgumentException)
        {
            return null;
        }
    }
}
