/*
 * Builds the frames that go to the chat server and acts on those that come back. The login frame
 * is handed to the connection as bytes, while the others are begun on the client's shared writer,
 * filled field by field and sent with SendPacket. They carry the player's ID and userSeq, a number
 * that the login answer delivers. Incoming frames reach OnRecved through the client's callback; it
 * reads their fields strictly in order and updates the connection's state or passes them on to
 * Chat.
 */
using System.Text.Json.Nodes;
using static NetMessage.ChatPacket;

namespace Plumefrolic;

/// <content>The frames that the game and the server exchange.</content>
public sealed partial class Q4Messenger
{
    long userSeq;

    /// <summary>The player who is logged in to the chat server.</summary>
    long loggedInPlayer;

    byte[] WriteLogin()
    {
        // Remembered so that SetServerInfo can tell when another player has logged in since, and
        // disconnect first.
        loggedInPlayer = Login.playerID;
        // After a lost connection this returns the player to the same channel, unless it is
        // outside the chosen range.
        int group = Chat.IsInChosenRange(ChattingGroupNum) ? ChattingGroupNum : Chat.GetInitChannelNumber();
        // The bytes are copied out because the connection doesn't exist yet and the writer is used
        // again for later frames. There is no userSeq, as only the answer brings it.
        return client.BeginPack(PACKET_ID_LOGIN_V2_REQ).Int(1).Long(loggedInPlayer).Int(svr_info!.gameServerID).Int(svr_info.loginKey)
            .Int(group).Int(ChatManager.GetGMSLangCode()).Int((int)Clans.MyClanUniqueId).End().ToArray();
    }

    ChatFrameWriter BeginFrame(ChatPacket id) => client.BeginPack(id).Long(Login.playerID).Long(userSeq);

    void Send(ChatPacket id, int value)
    {
        BeginFrame(id).Int(value);
        client.SendPacket();
    }

    /// <summary>
    /// RunConnection doesn't compare the number; it only checks whether anything was received since
    /// the last ping.
    /// </summary>
    void SendPing() => Send(PACKET_ID_PING_REQ, ++m_pingNum);

    public void SendChangeGroup(int chat_group_num) => Send(PACKET_ID_GROUP_CHANGE_REQ, chat_group_num);

    public void SendChangeLangCode(int lang_code) => Send(PACKET_ID_LANG_CODE_CHANGE_REQ, lang_code);

    /// <param name="guild_num">0 for a player who has left the clan.</param>
    public void SendChangeGuild(int guild_num) => Send(PACKET_ID_GUILD_NUM_CHANGE_REQ, guild_num);

    public void SendUserChat(string message)
    {
        BeginFrame(PACKET_ID_USER_CHAT_REQ).Text(message);
        client.SendPacket();
    }

    /// <param name="saveMessage">Whether members can still read it later.</param>
    public void SendUserGuildChat(string message, bool saveMessage)
    {
        // The flag comes before the player's ID here, so BeginFrame can't be used.
        client.BeginPack(PACKET_ID_USER_GUILD_CHAT_V2_REQ).Int(saveMessage ? 1 : 0).Long(Login.playerID).Long(userSeq).Text(message);
        client.SendPacket();
    }

    public void SendUserWhisperChat(long user_id, string message)
    {
        BeginFrame(PACKET_ID_USER_WHISPER_REQ).Long(user_id).Text(message);
        client.SendPacket();
    }

    /// <summary>Handles a frame from the server. Unexpected ones are dropped.</summary>
    void OnRecved(byte[] bytes)
    {
        var frame = new ChatFrame(bytes);
        switch (frame.Id)
        {
            case PACKET_ID_ERROR:
                var error = (ChatError)frame.ReadInt();
                Log.Info($"The chat server closed the connection: {error}");
                // KeepConnected reads this once the connection has ended, and then stops instead
                // of reconnecting.
                isLoggedInElsewhere = error == ChatError.ERROR_SAME_USER_CONNECT;
                client.Disconnect();
                break;
            case PACKET_ID_LOGIN_V2_RES:
                (userSeq, ChattingGroupNum, IsOnline) = (frame.ReadLong(), frame.ReadInt(), true);
                Chat.ChannelChangeResult(success: true, ChattingGroupNum);
                Chat.RequestClanMessages();
                Chat.RepeatInvitations();
                Chat.LeaveMismatchedChannel(); // the player may have chosen the other kind of channels since the login
                RequestWhispers(); // some may have arrived while the chat was disconnected
                break;
            case PACKET_ID_GROUP_CHANGE_RES:
                (bool hasJoined, int group) = (frame.ReadInt() == ChatRules.Done, frame.ReadInt());
                // Must run before ChattingGroupNum changes, because it compares with the old
                // channel: in channel 3, a successful answer with 5 gives true, and one with 3
                // gives false.
                Chat.ResumeInvitations(isOtherChannel: hasJoined && group != ChattingGroupNum);
                if (hasJoined) ChattingGroupNum = group;
                Chat.ChannelChangeResult(hasJoined, group);
                break;
            case PACKET_ID_LANG_CODE_CHANGE_RES:
                (int changeResult, _, int channel) = (frame.ReadInt(), frame.ReadInt(), frame.ReadInt());
                // With 0, the player stays in the current channel and the other numbers are
                // ignored.
                if (changeResult == 0) break;
                ChattingGroupNum = channel;
                Chat.ChannelChangeResult(changeResult == ChatRules.Done, channel);
                break;
            case PACKET_ID_GUILD_NUM_CHANGE_RES:
                // Skipped only to reach the clan's number, where less than 1 means no clan.
                _ = frame.ReadInt();
                if (frame.ReadInt() < 1) Chat.ResetClanLog();
                else Chat.RequestClanMessages();
                break;
            case PACKET_ID_USER_CHAT_NOTIFY:
                Chat.InsertList(frame.ReadText(), CHAT_CONTENT.CHANNEL);
                break;
            case PACKET_ID_USER_GUILD_CHAT_NOTIFY:
                Chat.InsertList(frame.ReadText(), CHAT_CONTENT.CLAN);
                break;
            case PACKET_ID_SERVER_CHAT_NOTIFY:
                // Drops the first and last character, so that [{"display_mode":2}] becomes an
                // object that can be parsed. Without a display_mode, 0 is used.
                string notice = frame.ReadText()[1..^1];
                var display = (CHAT_CONTENT)((JsonNode.Parse(notice) as JsonObject)?.GetNumber("display_mode") ?? 0);
                Chat.InsertList(notice, display);
                break;
            case PACKET_ID_USER_WHISPER_RES:
                if (frame.ReadInt() is not ChatRules.Done and var result)
                    UIWindowManager.Instance?.ShowInstancePopup(result == ChatRules.NotStored ? "NERR_DBPROC" : "CHAT_UNHEARD");
                break;
            case PACKET_ID_USER_WHISPER_NOTIFY:
                // The frame's content isn't read; the whispers are requested separately.
                RequestWhispers();
                break;
        }
    }
}
