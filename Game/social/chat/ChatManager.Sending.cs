using System.Globalization;
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>What the player says himself. He sees it when it comes back from the server, as everybody does.</content>
public sealed partial class ChatManager
{
    /// <returns>What there is to tell the player, who keeps his words then; null if they are on their way.</returns>
    public string? SendUserChat(eCHAT_TYPE type, string text, CHAT_CONTENT content, long friend)
    {
        if (FindDeafness(content) is { } refusal) return refusal;
        Send(MakeLine(type, text, content), content, friend, isKept: true);
        return null;
    }

    /// <returns>Why nobody could hear the player now; null if somebody can.</returns>
    public static string? FindDeafness(CHAT_CONTENT content) => !Q4Messenger.Instance.MayTalk() ? "CHAT_INSTANT_MSG01"
        : content == CHAT_CONTENT.CLAN && !Clans.HasMyClan() ? "CLAN_MESSAGE_28" : null;

    public static string EmoticonText(int emoticon) => emoticon.ToString("00", CultureInfo.InvariantCulture);

    static JsonObject MakeLine(eCHAT_TYPE type, string text, CHAT_CONTENT content) => new()
    {
        ["lang_code"] = GetGMSLangCode(),
        ["user_name"] = Login.teamName,
        ["user_uid"] = $"{Login.playerID}",
        ["chat_type"] = (int)type,
        ["timestamp"] = ChatTime.Write(DateTime.UtcNow),
        ["msg"] = BannedWordManager.Instance.ApplyBannedWordsFilter(text),
        ["chat_mode"] = (int)content,
    };

    /// <param name="isKept">The clan can read it later too.</param>
    static void Send(JsonObject line, CHAT_CONTENT content, long friend, bool isKept)
    {
        string message = PlainJson.Write(line);
        if (content == CHAT_CONTENT.CLAN) Q4Messenger.Instance.SendUserGuildChat(message, isKept);
        else if (content == CHAT_CONTENT.FRIEND) Q4Messenger.Instance.SendUserWhisperChat(friend, message);
        else if (content == CHAT_CONTENT.CHANNEL) Q4Messenger.Instance.SendUserChat(message);
    }
}
