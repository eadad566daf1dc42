using System.Text.Json.Nodes;
using static Plumefrolic.WebPacketProtocolClient;

namespace Plumefrolic;

/// <content>
/// The chat: its address, the messages that arrived while the player was away, and the game's own notices. Failures aren't shown.
/// </content>
public sealed partial class WebManager
{
    const int NoticeChatMode = 100;
    const int AlarmDisplayMode = 3;
    const int ClanDisplayMode = 2;

    /// <summary>Added after the names of items without stats to look at.</summary>
    const string ItemWithoutStatsText = "830001";

    void SendChatRequest(string path, JsonNode? body = null, Action<JsonNode?>? onAnswered = null, string? server = null,
        Action? onFailed = null) =>
        ADDPackectProcess(new WebPacketProtocolClient(path)
        {
            Server = server, postJsonData = body, bShowErrWnd = false, bUIloadingHide = true, bErrSkip = true,
            onAnsCallback = answer => onAnswered?.Invoke(answer), onErrCallback = _ => onFailed?.Invoke(),
        });

    /// <summary>The player's key for the chat is secret, so the request is signed.</summary>
    public void GAME_REQ_CHAT_SERVER_INFO()
    {
        (long player, uint key) = (Login.playerID, Login.securityKey);
        SendChatRequest(Path("chatServerInfo", player), new JsonObject { ["securityKey"] = key }, answer =>
        {
            if ((player, key) == (Login.playerID, Login.securityKey) && Chat.SetServerInfo(answer)) GAME_REQ_CHAT_SHOW_WHISPER_LASTCOUNT();
        }, onFailed: Q4Messenger.Instance.RetryRequests);
    }

    public void GAME_REQ_CHAT_SHOW_WHISPER_LASTCOUNT() =>
        RequestHistory("show_user_whisper_last_count.php", [], Chat.SetUnreadWhispers, Q4Messenger.Instance.RetryRequests);

    /// <summary>Requests a friend's private messages.</summary>
    public void GAME_REQ_CHAT_SHOW_WHISPER(long otherUserId, long beginTimestamp, int showType, int showCount) =>
        RequestHistory("show_user_whisper.php", new JsonObject
        {
            ["other_user_id_list"] = new JsonArray(new JsonObject
            {
                ["other_user_id"] = otherUserId, ["show_type"] = showType, ["begin_timestamp"] = beginTimestamp, ["show_count"] = showCount,
            }),
        }, Chat.AddWhispers, Q4Messenger.Instance.RetryRequests);

    public void GAME_REQ_CHAT_SHOW_USER_GUILD_CHAT(int showType, int showCount)
    {
        long clan = Clans.MyClanUniqueId;
        RequestHistory("show_user_guild_chat.php",
            new JsonObject { ["guild_num"] = clan, ["show_count"] = showCount, ["show_type"] = showType }, messages =>
        {
            if (clan == Clans.MyClanUniqueId) Chat.AddClanMessages(messages);
        }, static () =>
        {
            Chat.ResetClanRequest();
            Q4Messenger.Instance.RetryRequests();
        });
    }

    /// <summary>The history is on a separate server.</summary>
    void RequestHistory(string path, JsonObject body, Action<JsonNode?> onAnswered, Action? onFailed = null)
    {
        if (Chat.FRIEND_CHAT_URL == "") return;
        long player = Login.playerID;
        (body["game_server_name"], body["channel_user_id"]) = (Chat.FRIEND_CHAT_NAME, Login.playerID);
        body["login_key"] = Q4Messenger.Instance.LoginKey;
        SendChatRequest(path, body, answer =>
        {
            if (player == Login.playerID) onAnswered(answer); // another player may have logged in meanwhile
        }, Chat.FRIEND_CHAT_URL, onFailed);
    }

    /// <summary>Announces to all players what the player has received or done.</summary>
    /// <param name="value">The item or the stage.</param>
    /// <param name="gear">The gear itself, so that others can look at its stats.</param>
    public void GAME_REQ_CHAT_SERVER_NOTICE(eNOTICE_TYPE noticeType, int value, byte rank = 0, GEARITEM? gear = null, string getSource = "")
    {
        bool isItem = noticeType is >= eNOTICE_TYPE.GEAR_GET and <= eNOTICE_TYPE.GEAR_ENCHANT or >= eNOTICE_TYPE.GEAR_GET_PREMIUM_BOX;
        JsonObject notice = CreateNotice(noticeType, isItem ? AlarmDisplayMode : 0);
        // a text key, so that everybody reads it in their own language
        string? name = isItem ? Items.GetItem(value).name : CStageData.Instance.GetStage((uint)value)?.mName;
        (JsonArray words, JsonArray values) = ([Login.teamName, name], [$"{Login.playerID}", $"{value}"]);
        if (gear is not null)
        {
            notice["enchant"] = gear.enchantCount;
            ServerItemData card = GetSkillCard(gear);
            (notice["skillCardId"], notice["skillCardEnchant"]) = (card.table_idx, card.enchant_count);
            (notice["fittingLevel"], notice["fittingChar"]) = (gear.fittingLevel, gear.fittingCharSlot);
            (notice["abt"], notice["abtBonus"]) = (ToJsonArray(gear.totalAbt), ToJsonArray(gear.abtBonus));
            (notice["abtEnchant"], notice["abtFitting"]) = (ToJsonArray(gear.abtEnchant), ToJsonArray(gear.abtFitting));
            if (noticeType == eNOTICE_TYPE.GEAR_GET_LUCKYBOX) notice["getSource"] = getSource;
        }
        else if (isItem)
        {
            words.Add(ItemWithoutStatsText);
            values.Add("0");
        }
        (notice["rank"], notice["notice_word"], notice["notice_value"]) = (rank, words, values);
        SendChatRequest("chatServerNotice/", notice);
    }

    /// <summary>The skill card in a piece of the player's gear, if there is one.</summary>
    static ServerItemData GetSkillCard(GEARITEM gear)
    {
        InventoryManager bag = Inventory;
        ulong cardId =
            bag.GetHaveItem(InventoryManager.GetServerIndex(gear.itemUniqueId, Items.GetItem(gear.itemId).type)).equip_skillcard_slot;
        return cardId == 0 ? ServerItemData.NULL : bag.GetHaveItem(cardId);
    }

    /// <summary>Announces news about members to the club.</summary>
    /// <param name="members">The member who has done something, followed by the other member concerned, if any.</param>
    public void GAME_REQ_CHAT_CLAN_NOTICE(eNOTICE_TYPE noticeType, int value,
        params IReadOnlyList<(long VexaKey, string Nickname)> members)
    {
        JsonObject notice = CreateNotice(noticeType, ClanDisplayMode);
        notice["guild_num"] = $"{Clans.MyClanUniqueId}";
        if (noticeType is eNOTICE_TYPE.CHANGE_JOIN_SCORE or eNOTICE_TYPE.CHANGE_JOIN_TYPE or eNOTICE_TYPE.SET_STAFF) notice["rank"] = value;
        notice["notice_word"] = new JsonArray([.. members.Select(static member => (JsonNode)member.Nickname)]);
        notice["notice_value"] = new JsonArray([.. members.Select(static member => (JsonNode)$"{member.VexaKey}")]);
        SendChatRequest("chatServerClubNotice/", notice);
    }

    static JsonObject CreateNotice(eNOTICE_TYPE type, int displayMode) => new()
    {
        ["lang_code"] = ChatManager.GetGMSLangCode(),
        ["user_name"] = "",
        ["user_uid"] = $"{Login.playerID}",
        ["login_key"] = Q4Messenger.Instance.LoginKey,
        ["chat_type"] = 0,
        ["timestamp"] = ChatTime.Write(DateTime.UtcNow),
        ["msg"] = "",
        ["chat_mode"] = NoticeChatMode,
        ["display_mode"] = displayMode,
        ["notice_type"] = (int)type,
    };

    static JsonArray ToJsonArray(short[] numbers) => [.. numbers.Select(static number => (JsonNode)number)];
}
