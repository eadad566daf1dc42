using System.Globalization;
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>Sends the player's own messages. They appear when the server sends them back, as for everybody else.</content>
public sealed partial class ChatManager
{
    /// <returns>The key of a message for the player if the text can't be sent and stays in the input field; null if it was sent.</returns>
    public string? SendUserChat(eCHAT_TYPE type, string text, CHAT_CONTENT content, long friend)
    {
        if (GetSendErrorKey(content) is { } errorKey) return errorKey;
        Send(CreateLine(type, text, content), content, friend, isStored: true);
        return null;
    }

    /// <returns>The key of the text that says why nobody can receive the player's messages now; null if they can be sent.</returns>
    public static string? GetSendErrorKey(CHAT_CONTENT content) => !Q4Messenger.Instance.TryEnsureOnline() ? "CHAT_INSTANT_MSG01"
        : content == CHAT_CONTENT.CLAN && !Clans.HasMyClan() ? "CLAN_MESSAGE_28" : null;

    public static string EmoticonText(int emoticon) => emoticon.ToString("00", CultureInfo.InvariantCulture);

    static JsonObject CreateLine(eCHAT_TYPE type, string text, CHAT_CONTENT content) => new()
    {
        ["lang_code"] = GetGMSLangCode(),
        ["user_name"] = Login.teamName,
        ["user_uid"] = $"{Login.playerID}",
        ["chat_type"] = (int)type,
        ["timestamp"] = ChatTime.Write(DateTime.UtcNow),
        ["msg"] = BannedWordManager.Instance.ApplyBannedWordsFilter(text),
        ["chat_mode"] = (int)content,
    };

    /// <param name="isStored">Whether the clan can still read it later.</param>
    static void Send(JsonObject line, CHAT_CONTENT content, long friend, bool isStored)
    {
        string message = PlainJson.Write(line);
        if (content == CHAT_CONTENT.CLAN) Q4Messenger.Instance.SendUserGuildChat(message, isStored);
        else if (content == CHAT_CONTENT.FRIEND) Q4Messenger.Instance.SendUserWhisperChat(friend, message);
        else if (content == CHAT_CONTENT.CHANNEL) Q4Messenger.Instance.SendUserChat(message);
    }
}
