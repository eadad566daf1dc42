/*
 * Feeds the chat manager with the JSON that its servers would send and checks which lines, unread
 * marks and invitations result. Live lines enter through InsertList, one talk at a time, while
 * whispers and clan history arrive as lists of Base64 messages and are merged with what is known
 * already. Unread whispers combine the server's counts with lines delivered here, and the ticker
 * follows them. The constructor sets the player's own ID, on which the difference between own and
 * foreign lines depends. The remaining tests cover channel numbers, the flood check, clan
 * membership and notices.
 */
using System.Text;
using System.Text.Json.Nodes;
using Engine;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class ChatTests : WorldTest
{
    const long OwnId = 42;

    public ChatTests() => LoginData.Instance.SetID(OwnId, [], "token");

    static ChatManager Chat => ChatManager.Instance;

    static List<ChatMessage> Channel => Chat.GetMessages(CHAT_CONTENT.CHANNEL);

    /// <summary>
    /// The text is inserted unescaped, so quotes in it must already carry a backslash, and
    /// otherFields has to begin with a comma. Tests change other fields with Replace on the exact
    /// wording of this literal. If the wording changes, Replace finds nothing and leaves the
    /// message as it was, without an error.
    /// </summary>
    static string CreateMessage(long sender, string text, string otherFields = "") =>
        $$"""{"user_name":"Robins","user_uid":"{{sender}}","chat_type":0,"timestamp":"5/1/2026 9:00:00 PM","msg":"{{text}}","chat_mode":0{{otherFields}}}""";

    [Theory]
    [InlineData("chat.test.example", "http://chat.test.example/")]
    [InlineData("chat.example", "https://chat.example/")]
    public void The_history_is_requested_over_TLS_except_on_a_test_host(string host, string url)
    {
        // An answer without the server's fields is refused, so the values checked below come from
        // the second call.
        Assert.False(Chat.SetServerInfo(JsonNode.Parse("{}")));
        string answer = $$"""{"server_dns":"127.0.0.1","server_port":9,"game_server_id":1,"serverName":"Lark","clientDNS":"{{host}}","login_key":5}""";
        Assert.True(Chat.SetServerInfo(JsonNode.Parse(answer)));
        Assert.Equal((url, "Lark", 5), (Chat.FRIEND_CHAT_URL, Chat.FRIEND_CHAT_NAME, Q4Messenger.Instance.LoginKey));
    }

    [Fact]
    public void Waiting_whispers_are_sorted_by_age_and_counted_once_per_friend()
    {
        // Produces an object with a single closing brace, which lets the caller append a name by
        // replacing that brace.
        static string CreateWhisperCount(long friend, int count, int timestamp) =>
            $$"""{"other_user_id":{{friend}},"message_count":{{count}},"last_timestamp":{{timestamp}}}""";
        // Friend 1 is listed twice, and the count of 4 remains instead of the sum of 6. The
        // player's own ID and the friend with a count of 0 are dropped. The rest is sorted with
        // the oldest first, 10 before 20.
        string counts = string.Join(',', CreateWhisperCount(1, 2, 30), CreateWhisperCount(OwnId, 9, 31), CreateWhisperCount(2, 0, 32),
            CreateWhisperCount(3, 1, 20).Replace("}", ",\"other_user_name\":\"Wrens\"}"), CreateWhisperCount(1, 4, 10));
        Chat.SetUnreadWhispers(JsonNode.Parse($$"""{"info":[{{counts}}]}"""));
        Assert.Equal([new NewMsgInfo(1, 4, 10), new NewMsgInfo(3, 1, 20, "Wrens")], Chat.FriendNewMsgList);
        Assert.Equal("Wrens", Chat.GetPlayerName(3)); // not a friend, and with no message read yet
        // this player has started over since, so the key has no name any more
        Assert.Equal(CTextData.GetText("ROOM_SOMEBODY"), Chat.GetPlayerName(1));
        Assert.Equal(eTickerType.RED, TickerModel.Instance.GetNode("Chat"));

        // The same history is delivered twice, yet the line is stored once.
        for (int i = 0; i < 2; i++) ReceiveWhispers(1, (7, 1, "Lovely putt? Ä~~~"));
        Assert.Equal("Lovely putt? Ä~~~", Assert.Single(Chat.GetFriendMsgList(1)).msg_text);
        Assert.Equal(2, Chat.FriendNewMsgList.Count); // no window shows it
        Chat.ClearUnread(1);
        Assert.Equal(3, Assert.Single(Chat.FriendNewMsgList).friendVexaKey);
        // An empty history removes the whisper that was still waiting, and with it the last reason
        // for the red ticker.
        ReceiveWhispers(3); // this player has gone for good
        Assert.Equal(eTickerType.NONE, TickerModel.Instance.GetNode("Chat")); // only whispers switch it on
    }

    /// <summary>Delivers an answer with the chat's history.</summary>
    static void ReceiveWhispers(long friend, params (int Stamp, long Speaker, string Words)[] lines)
    {
        // A line is packed as JSON, then UTF-8, then Base64, inside another JSON text. A slash of
        // the Base64 text is written with two backslashes before it; parsing leaves one of them,
        // which the receiver must remove before it can decode the message.
        IEnumerable<string> messages = lines.Select(static line =>
            $$"""{"timestamp":{{line.Stamp}},"chat_msg":"{{Convert.ToBase64String(Encoding.UTF8.GetBytes(CreateMessage(line.Speaker, line.Words))).Replace("/", "\\\\/")}}"}""");
        Chat.AddWhispers(JsonNode.Parse($$"""{"info":[{"other_user_id":{{friend}},"message_list":[{{string.Join(',', messages)}}]}]}"""));
    }

    [Fact]
    public void A_whisper_received_after_turning_away_waits_for_the_player()
    {
        // The first history of a friend without a waiting count brings no news, as its lines may
        // have been read long ago. It sets the mark against which later lines are compared.
        ReceiveWhispers(1, (7, 1, "Hello!"));
        ReceiveWhispers(1, (7, 1, "Hello!"), (8, OwnId, "Bye!"));
        Assert.Empty(Chat.FriendNewMsgList); // all lines are old, or the player's own
        // Stamps 7 and 8 are known, so the line with stamp 9 is the one counted.
        ReceiveWhispers(1, (7, 1, "Hello!"), (8, OwnId, "Bye!"), (9, 1, "Wait!"));
        Assert.Equal([new NewMsgInfo(1, 1, 9)], Chat.FriendNewMsgList);
        // An empty history counts as known too. That is why the first line after it is news,
        // unlike the first line of friend 1.
        ReceiveWhispers(2); // the two have never whispered
        ReceiveWhispers(2, (10, 2, "Hello!"));
        Assert.Equal([new NewMsgInfo(1, 1, 9), new NewMsgInfo(2, 1, 10)], Chat.FriendNewMsgList);
        // One line delivered but unread and one still on the server make 2. The newer stamp also
        // moves this friend to the end of the list.
        ReceiveUnreadCount(11);
        // the server only counts what it hasn't delivered yet
        Assert.Equal([new NewMsgInfo(2, 1, 10), new NewMsgInfo(1, 2, 11)], Chat.FriendNewMsgList);
        // Clearing also forgets the delivered line, so the next count starts from 1 and not from
        // 3.
        Chat.ClearUnread(1);
        ReceiveUnreadCount(12);
        Assert.Equal(new NewMsgInfo(1, 1, 12), Chat.FriendNewMsgList[^1]);
        ReceiveUnreadCount(13, friend: 3);
        // The server had already counted this line, so its delivery must keep the count at 1. One
        // more waiting line then makes 2.
        ReceiveWhispers(3, (13, 3, "Hello!")); // no line of this friend was known before
        ReceiveUnreadCount(14, friend: 3);
        Assert.Equal(new NewMsgInfo(3, 2, 14), Chat.FriendNewMsgList[^1]);

        static void ReceiveUnreadCount(int timestamp, long friend = 1) => Chat.SetUnreadWhispers(
            JsonNode.Parse($$"""{"info":[{"other_user_id":{{friend}},"message_count":1,"last_timestamp":{{timestamp}}}]}"""));
    }

    [Fact]
    public void Earlier_clan_lines_are_inserted_in_order_and_only_once()
    {
        // The time is set an hour back so that the notice stays ahead of the history merged below.
        Chat.InsertList(CreateMessage(1, "a notice").Replace("9:00", "8:00"), CHAT_CONTENT.CLAN); // notices aren't in the history
        Chat.InsertList(CreateMessage(1, "now"), CHAT_CONTENT.CLAN);
        Chat.InsertList(CreateMessage(1, "later"), CHAT_CONTENT.CLAN);
        ChatMessage readMessage = Chat.GetMessages(CHAT_CONTENT.CLAN)[1];
        // Both lines carry the same time as the stored ones, so time can't decide their order.
        // "now" is recognised as known, and "before" goes in front of it because it precedes it in
        // the history.
        string[] history = [.. new[] { """a \"before\" """, "now" }.Select(
            static text => $$"""{"timestamp":1,"chat_msg":"{{Convert.ToBase64String(Encoding.UTF8.GetBytes(CreateMessage(1, text)))}}"}""")];
        Chat.AddClanMessages(JsonNode.Parse($$"""{"message_list":[{{string.Join(',', history)}}]}"""));
        Assert.Equal(["a notice", """a "before" """, "now", "later"],
            Chat.GetMessages(CHAT_CONTENT.CLAN).Select(static line => line.msg_text));
        // The message object taken before the merge must still be found; replacing it with the
        // copy from the history could make a read line look new.
        Assert.Contains(readMessage, Chat.GetMessages(CHAT_CONTENT.CLAN)); // it isn't a new line for the reader

        // Asking for the leader of an unknown player must not leave a friend entry behind.
        _ = Chat.GetTeamLeader(77);
        Assert.Empty(Chat.FriendKeys); // looking at a player is no whisper
    }

    [Fact]
    public void A_speaker_has_the_face_of_his_current_leader()
    {
        Assert.Equal(eCHAR_TYPE.NONE, Chat.GetTeamLeader(77)); // no face is better than a wrong one
        Chat.InsertList(CreateMessage(77, "hello", $$""","user_char":{{(int)eCHAR_TYPE.D02}}""").Replace("9:00", "8:00"), CHAT_CONTENT.CHANNEL);
        // This message is both later in time and later to arrive, and its leader replaces the one
        // from 8:00.
        Chat.InsertList(CreateMessage(77, "again", $$""","user_char":{{(int)eCHAR_TYPE.D04}}"""), CHAT_CONTENT.CHANNEL);
        Assert.Equal(eCHAR_TYPE.D04, Chat.GetTeamLeader(77));
    }

    [Fact]
    public void Clan_lines_sent_while_the_chat_was_offline_wait_as_unread()
    {
        string earlierLine = CreateMessage(1, "before").Replace("9:00", "8:00");
        ReceiveClanHistory(earlierLine);
        Assert.False(Chat.HasUnseen(CHAT_CONTENT.CLAN)); // it may have been read at the last login
        ReceiveClanHistory(earlierLine, CreateMessage(OwnId, "from elsewhere"));
        Assert.False(Chat.HasUnseen(CHAT_CONTENT.CLAN));
        // This line comes from someone else and wasn't in the earlier answers, which together make
        // it unread. A line of the player's own, as in the answer before, doesn't.
        ReceiveClanHistory(earlierLine, CreateMessage(1, "meanwhile"));
        Assert.True(Chat.HasUnseen(CHAT_CONTENT.CLAN));

        // The outer JSON is built from nodes, so the Base64 text needs no escaping by hand here.
        static void ReceiveClanHistory(params string[] lines) => Chat.AddClanMessages(new JsonObject
        {
            ["message_list"] =
                new JsonArray(
                    [.. lines.Select(static line =>
                        new JsonObject { ["timestamp"] = 1, ["chat_msg"] = Convert.ToBase64String(Encoding.UTF8.GetBytes(line)) })]),
        });
    }

    [Fact]
    public void A_players_own_clan_lines_and_actions_are_not_news()
    {
        Q4.ItemManager.Instance.GearDefine.gearMaxRank = 1;
        Chat.InsertList(CreateMessage(OwnId, "Hello!"), CHAT_CONTENT.CLAN);
        // A chat_mode of 100 turns the message into a notice, whose kind is given by notice_type.
        // It is stored like the line before, hence the count of 2, but as the player's own action
        // it isn't unread.
        Chat.InsertList(CreateMessage(OwnId, "", $$""","notice_type":{{(int)Q4.eNOTICE_TYPE.CHANGE_DESC}}""")
            .Replace("\"chat_mode\":0", "\"chat_mode\":100"), CHAT_CONTENT.CLAN);
        Assert.Equal((2, false), (Chat.GetMessages(CHAT_CONTENT.CLAN).Count, Chat.HasUnseen(CHAT_CONTENT.CLAN)));
        Chat.InsertList(CreateMessage(1, "Welcome!"), CHAT_CONTENT.CLAN);
        Assert.True(Chat.HasUnseen(CHAT_CONTENT.CLAN));
    }

    [Fact]
    public void Public_announcements_appear_in_every_accessible_talk()
    {
        Q4.ItemManager.Instance.GearDefine.gearMaxRank = 1;
        string notice = CreateMessage(1, "", $$""","notice_type":{{(int)Q4.eNOTICE_TYPE.RECORD_RESULT}}""")
            .Replace("\"chat_mode\":0", "\"chat_mode\":100");
        // Without a clan, the notice goes to the channel and the alarms, and the clan talk stays
        // empty.
        Chat.InsertList(notice, CHAT_CONTENT.NOTICE);
        Assert.Equal((1, 0, 1), (Channel.Count, Chat.GetMessages(CHAT_CONTENT.CLAN).Count, Chat.GetMessages(CHAT_CONTENT.ALARM).Count));
        Q4.ClanManager.Instance.InitClan(5, [new() { vexaKey = OwnId, position = (byte)eCLUB_POSITION.MASTER }]);
        // The earlier notice isn't added to the clan talk afterwards, so it is sent again once the
        // player is a member.
        Chat.InsertList(notice, CHAT_CONTENT.NOTICE);
        Assert.Single(Chat.GetMessages(CHAT_CONTENT.CLAN));
    }

    /// <summary>A broken connection also leads through the login.</summary>
    [Fact]
    public void Public_announcements_survive_a_login_and_talks_do_not()
    {
        Chat.InsertList(CreateMessage(1, "Hello!"), CHAT_CONTENT.CHANNEL);
        Chat.InsertList(CreateMessage(1, "A prize!"), CHAT_CONTENT.ALARM);
        Chat.AnnounceNews(Q4.eNEWS_CATEGORY.SEASON_TOP); // about the last player's own season
        // Two alarms exist at this point. The reset keeps the public prize and drops the news
        // about the player's own season, along with the channel's lines.
        Chat.ResetMemoryData();
        Assert.Equal((0, "A prize!"), (Channel.Count, Assert.Single(Chat.GetMessages(CHAT_CONTENT.ALARM)).msg_text));
    }

    /// <summary>Otherwise, headings of other days would appear between them on a computer with a wrong clock.</summary>
    [Fact]
    public void The_games_own_lines_use_the_same_clock_as_all_others()
    {
        // The device says 3 April while the server's time is set to 1 May, so a line stamped by
        // the device would be four weeks off.
        using var device = new DeviceTime("2026-04-03 12:00");
        Q4.TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 5, 1, 21, 0, 0).DBTIMESTAMP());
        Chat.InsertList(CreateMessage(1, "A prize!"), CHAT_CONTENT.ALARM);
        Chat.AnnounceNews(Q4.eNEWS_CATEGORY.SEASON_TOP);
        // Distinct leaves one value if the received line and the game's own line have the same
        // time; two values would fail here.
        DateTime time = Assert.Single(Chat.GetMessages(CHAT_CONTENT.ALARM).Select(static line => line.timestamp).Distinct());
        Assert.Equal(CTextData.GetText("CHAT_DAY"), ChatMessage.CreateForDay(time.Date).msg_text);
    }

    [Fact]
    public void Only_the_last_lines_are_kept_and_broken_ones_change_nothing()
    {
        for (int i = 0; i <= ChatRules.MaxStoredLines; i++) Chat.InsertList(CreateMessage(1, $"{i}"), CHAT_CONTENT.CHANNEL);
        // Covers empty text, a wrong root, missing fields, a number as a name, a sender who isn't
        // a number, and nesting too deep for the parser. If one of them were stored, "1" would no
        // longer be the first line.
        foreach (string broken in (string[])["", "[]", "{}", "{\"user_name\":1}", CreateMessage(1, "x").Replace("\"1\"", "\"one\""),
            new string('[', 9999)]) Chat.InsertList(broken, CHAT_CONTENT.CHANNEL);
        Assert.Equal((ChatRules.MaxStoredLines, "1", $"{ChatRules.MaxStoredLines}"),
            (Channel.Count, Channel[0].msg_text, Channel[^1].msg_text));
        // The time in a message names no zone and is read as UTC. Converting before the comparison
        // makes the result independent of the computer's zone.
        Assert.Equal(new DateTime(2026, 5, 1, 21, 0, 0, DateTimeKind.Utc), Channel[0].timestamp.ToUniversalTime());
    }

    /// <summary>
    /// A language shifts the displayed number by a fixed weight: 5 becomes 10005 in Korean and 999
    /// becomes 40999 in German. Global channels are displayed 999 above the server's number, so
    /// 1000 is 1 on the server. A null marks a channel outside the range, such as 999, which would
    /// be 0 there.
    /// </summary>
    [Theory]
    [InlineData("ko-KR", false, 5, 10005)]
    [InlineData("de-AT", false, 999, 40999)]
    [InlineData("id", false, 0, null)]
    [InlineData("ja", true, 1000, 1)]
    [InlineData("ja", true, 999, null)]
    public void Channels_have_other_numbers_on_the_server(string language, bool isGlobal, int channel, int? serverChannel)
    {
        // The language is static and would carry over to other tests, so the finally block puts it
        // back even when an assertion fails.
        string usualLanguage = SystemLanguage.Tag;
        try
        {
            (SystemLanguage.Tag, Chat.GlobalChannel) = (language, isGlobal);
            // Without an expected number, the one that the channel would have is worked out here
            // and must be refused.
            if (serverChannel is not { } serverNumber)
                Assert.False(Chat.IsInChosenRange(isGlobal ? channel - 999 : channel + ChatManager.ChannelLanguageWeight()));
            else Assert.Equal((channel, true), (ChatManager.GetDisplayChannelNumber(serverNumber), Chat.IsInChosenRange(serverNumber)));
        }
        finally
        {
            SystemLanguage.Tag = usualLanguage;
        }
    }

    [Fact]
    public void A_player_who_talks_too_much_is_muted_for_half_a_minute()
    {
        var floodCheck = new FloodCheck();
        // Lets the time pass in steps of half a second before sending; 0 seconds takes no step.
        // The array elements below are evaluated from left to right, so their order is the
        // timeline.
        string SendAfter(string text, float seconds)
        {
            for (float passed = 0f; passed < seconds; passed += 0.5f) Loop.Step(0.5f);
            return floodCheck.SpamCheck(eCHAT_TYPE.TEXT, text) ?? "";
        }

        // The third identical text in a row is refused, while a different one passes right after
        // it.
        Assert.Equal(["", "", "CHAT_INSTANT_MSG04", ""],
            (string[])[SendAfter("Hello!", 2f), SendAfter("Hello!", 2f), SendAfter("Hello!", 2f), SendAfter("Hi!", 2f)]);
        // "2" follows without a pause and starts the mute. At 29 seconds "3" is still refused, and
        // at 31 seconds "4" passes, so the refused attempt hasn't prolonged the mute.
        Assert.Equal(["", "CHAT_INSTANT_MSG05", "CHAT_INSTANT_MSG05", ""],
            (string[])[SendAfter("1", 0f), SendAfter("2", 0f), SendAfter("3", 29f), SendAfter("4", 2f)]);
    }

    [Fact]
    public void An_invitation_is_open_until_the_place_is_taken()
    {
        string CreateInvitation(string state) =>
            CreateMessage(7, "", $$""","friendly_state":"{{state}}","other_uid":"0","roomIndex":3""").Replace("\"chat_type\":0", "\"chat_type\":6");
        for (int i = 0; i < 2; i++) Chat.InsertList(CreateInvitation("INVITE"), CHAT_CONTENT.CHANNEL);
        ChatMessage invitation = Assert.Single(Channel); // sent twice, but still one
        Assert.True(Chat.IsOpen(invitation));
        // An unknown state neither adds a line nor replaces the invitation.
        Chat.InsertList(CreateInvitation("nonsense"), CHAT_CONTENT.CHANNEL);
        // PLAYING keeps the line but closes it, whereas CANCELLED below removes it.
        Chat.InsertList(CreateInvitation("PLAYING"), CHAT_CONTENT.CHANNEL);
        Assert.False(Chat.IsOpen(Assert.Single(Channel)));
        Chat.InsertList(CreateInvitation("CANCELLED"), CHAT_CONTENT.CHANNEL);
        Assert.Empty(Channel);

        string clanInvitation = CreateInvitation("INVITE").Replace("\"chat_mode\":0", "\"chat_mode\":2");
        Chat.InsertList(clanInvitation, CHAT_CONTENT.CLAN);
        // A cancellation applies to the talk it arrives in, so the clan's invitation from the same
        // host stays open.
        Chat.InsertList(CreateInvitation("CANCELLED"), CHAT_CONTENT.CHANNEL);
        Assert.True(Chat.IsOpen(Assert.Single(Chat.GetMessages(CHAT_CONTENT.CLAN)))); // the host has only left the channel
        Chat.InsertList(CreateMessage(8, "Lovely weather!"), CHAT_CONTENT.CHANNEL);
        Assert.Equal((true, CHAT_CONTENT.CHANNEL), (Chat.HasUnseen(CHAT_CONTENT.CLAN), Chat.LastUnseenSource));
        // Removing the last unread clan line must take the unread mark with it.
        Chat.InsertList(CreateInvitation("CANCELLED"), CHAT_CONTENT.CLAN);
        Assert.Equal((false, CHAT_CONTENT.CHANNEL), (Chat.HasUnseen(CHAT_CONTENT.CLAN), Chat.LastUnseenSource)); // no dot may lead nowhere
        Assert.Equal(eTickerType.NONE, TickerModel.Instance.GetNode("Chat")); // only whispers switch it on
    }

    [Fact]
    public void Guests_invitations_do_not_readmit_a_player_sent_out_of_a_room()
    {
        const long GuestId = 7, OtherHostId = 8;
        RoomManager.Instance.AddPlayer(new NetPlayer { userVexaKey = GuestId });
        foreach (long host in (long[])[GuestId, OtherHostId])
            Chat.InsertList(CreateMessage(host, "", ""","friendly_state":"INVITE","other_uid":"0","roomIndex":3""")
                .Replace("\"chat_type\":0", "\"chat_type\":6"), CHAT_CONTENT.CHANNEL);
        // The guest is a player in the room, so his invitation goes; the other host isn't, and his
        // stays.
        Chat.RemoveRoomInvitations();
        Assert.Equal(OtherHostId, Assert.Single(Channel).VexaKey);
    }

    [Fact]
    public void Switch_match_invitations_require_the_grade_that_unlocks_them()
    {
        string invitation = CreateMessage(7, "", ""","switch_state":"INVITE","other_uid":"0","roomIndex":0""")
            .Replace("\"chat_type\":0", "\"chat_type\":4");
        Chat.InsertList(invitation, CHAT_CONTENT.CHANNEL);
        Assert.Empty(Channel);
        Q4.MatchModeManager.Instance.SetServerMatchData(
            new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.IRON, allTimeBestGrade = eMATCH_GRADE.BRONZE }, isUpdate: false);
        // The first attempt was discarded on arrival and not just hidden, so the invitation has to
        // be sent again after the grade is set.
        Chat.InsertList(invitation, CHAT_CONTENT.CHANNEL);
        Assert.Single(Channel);
    }

    [Fact]
    public void A_left_clans_lines_disappear_even_while_the_chat_is_offline()
    {
        Q4.ClanManager clans = Q4.ClanManager.Instance;
        List<CLUB_MEMBER> members = [new() { vexaKey = OwnId, position = (byte)eCLUB_POSITION.MASTER }];
        Join();
        // Initialising the same clan again keeps its lines. Both a clan number of 0 and the answer
        // to leaving clear them.
        clans.InitClan(5, members); // the connection was lost for a moment
        Assert.Single(Chat.GetMessages(CHAT_CONTENT.CLAN));
        clans.InitClan(0, []);
        Assert.Empty(Chat.GetMessages(CHAT_CONTENT.CLAN));
        Join();
        clans.OnAnsClanMemberLeave(new sGAME_ANS_CLUB_MEMBER_LEAVE());
        Assert.Empty(Chat.GetMessages(CHAT_CONTENT.CLAN));

        void Join()
        {
            clans.InitClan(5, members);
            Chat.InsertList(CreateMessage(7, "The kettle is on the left."), CHAT_CONTENT.CLAN);
        }
    }

    [Fact]
    public void The_clubhouse_speaks_the_players_language_and_its_notices_end()
    {
        // This raw literal puts four backslashes into the JSON, and parsing leaves two, which
        // separate the lines of a notice. The status text must begin with a comma, and the distant
        // end time keeps the notice from running out during the test.
        string CreateNotice(int type, int language, string status) => $$"""
            {"chat_mode":"100","notice_type":"{{type}}","lang_code":{{language}},"notice_id":5,"msg":"Tea\\\\Cake"{{status}},"end_time":"1/1/2100 1:00:00 AM"}
            """;
        int ownLanguage = ChatManager.GetGMSLangCode();
        // A notice in another language is dropped, and the same one in the player's language
        // becomes two lines.
        Chat.InsertList(CreateNotice(3, ownLanguage + 1, ""), CHAT_CONTENT.CHANNEL);
        Assert.Empty(Channel);
        Chat.InsertList(CreateNotice(3, ownLanguage, ""), CHAT_CONTENT.CHANNEL);
        Assert.Equal(["Tea", "Cake"], Channel.Select(static line => line.msg_text));
        Chat.InsertList(CreateNotice(2, ownLanguage, ""","status":1"""), CHAT_CONTENT.CHANNEL);
        Assert.Single(Chat.BarNoticeList);
        // Carries the same notice_id as the bar notice above but no status, which takes that
        // notice off the bar.
        Chat.InsertList(CreateNotice(2, ownLanguage, ""), CHAT_CONTENT.CHANNEL);
        Assert.Empty(Chat.BarNoticeList);
    }
}
