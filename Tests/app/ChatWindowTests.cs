using System.Text.Json.Nodes;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

/// <summary>The chat, open over the lobby.</summary>
public sealed class ChatWindowTests : IDisposable
{
    const long FriendId = 7;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void Closing_a_profile_returns_to_the_conversation()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ShowChatPopup(CHAT_CONTENT.CHANNEL);
        pilot.WaitSeconds(1f);
        UI_Chat chat = windows.GetPopup<UI_Chat>()!;
        chat.chatInput.Content = "Who is";
        PlayerProfile.ReqPlayerData();
        pilot.WaitUntil("the profile is open", () => windows.MostSignificantPopup is UI_ProfilePopup);
        pilot.WaitSeconds(1f);
        Assert.Equal(0f, chat.Alpha); // the chat would cover the golfer
        pilot.Tap("OwnPicture");
        pilot.WaitUntil("a choice of pictures lies above it", () => windows.MostSignificantPopup is UI_PictureChoice);
        pilot.WaitSeconds(1f);
        pilot.Press(Key.Back);
        pilot.WaitSeconds(1f);
        pilot.Press(Key.Back);
        pilot.WaitUntil("the chat is back", () => windows.MostSignificantPopup == chat);
        Assert.Equal((1f, "Who is"), (chat.Alpha, chat.chatInput.Content));
    }

    [Fact]
    public void A_first_whisper_during_another_talk_shows_who_sent_it()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ShowChatPopup(CHAT_CONTENT.CHANNEL);
        pilot.WaitSeconds(1f);
        UI_Chat chat = UIWindowManager.Instance!.GetPopup<UI_Chat>()!;
        Whisper(FriendId, "Wrens", time: 1);
        SwitchTab(CHAT_CONTENT.FRIEND);
        Assert.Equal(("Wrens", true), (chat.m_FriendName.text, chat.m_InputLine.Active));

        SwitchTab(CHAT_CONTENT.CHANNEL);
        Assert.True(chat.m_FriendNewMsgTabAlarm.Active); // the whisper hasn't arrived yet
        Whisper(FriendId + 1, "Finches", time: 2);
        SwitchTab(CHAT_CONTENT.FRIEND);
        Assert.Equal("Finches", chat.m_FriendName.text);
        chat.SetCurrentFriend(FriendId, "Wrens");
        SwitchTab(CHAT_CONTENT.CHANNEL);
        Whisper(FriendId + 1, "Finches", time: 2); // reported again
        SwitchTab(CHAT_CONTENT.FRIEND);
        Assert.Equal("Wrens", chat.m_FriendName.text);
        ChatManager.Instance.ClearUnread(FriendId + 1);
        Whisper(FriendId, "Wrens", time: 3);
        chat.UpdateAllNewMsg();
        Assert.False(chat.m_FriendNewMsgTabAlarm.Active);
        // the message may arrive while the chat is closed
        Assert.Equal(FriendId, Assert.Single(ChatManager.Instance.FriendNewMsgList).friendVexaKey);

        void SwitchTab(CHAT_CONTENT tab) => chat.SetTab(chat.m_Tabs.Current = (int)tab);

        static void Whisper(long friend, string name, int time) => ChatManager.Instance.SetUnreadWhispers(JsonNode.Parse($$"""
            {"info":[{"other_user_id":{{friend}},"other_user_name":"{{name}}","message_count":1,"last_timestamp":{{time}}}]}
            """));
    }

    [Fact]
    public void Closing_the_window_by_mistake_sends_no_unfinished_line()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitUntil("the chat is there", static () => Q4Messenger.Instance.IsOnline);
        UIWindowManager.Instance!.ShowChatPopup(CHAT_CONTENT.CHANNEL);
        pilot.WaitSeconds(1f);
        InputField line = UIWindowManager.Instance!.GetPopup<UI_Chat>()!.chatInput;
        Pointers.Select(line.Object);
        line.Content = "Hello";
        pilot.Press(Key.Enter);
        Assert.Equal("", line.Content);

        line.Content = "Who is";
        Loop.RequestClose();
        pilot.WaitSeconds(1f);
        pilot.Press(Key.Enter);
        Assert.Equal("Who is", line.Content);
    }

    /// <summary>
    /// The request for the chat's address may be answered after the player has logged out, and would connect the chat again.
    /// </summary>
    [Fact]
    public void A_player_does_not_speak_in_a_previous_players_name()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitUntil("the chat is there", static () => Q4Messenger.Instance.IsOnline);
        LoginData.Instance.playerID++;
        Assert.True(ChatManager.Instance.SetServerInfo(JsonNode.Parse("""
            {"server_dns":"127.0.0.1","server_port":9,"game_server_id":1,"serverName":"","clientDNS":"test","login_key":5}
            """)));
        Assert.False(Q4Messenger.Instance.IsOnline);
    }

    /// <summary>The game knows where a ball comes to rest long before it is seen there.</summary>
    [Fact]
    public void An_ace_is_announced_only_after_its_ball_has_landed()
    {
        const uint StageId = 1010;
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitUntil("the chat is there", static () => Q4Messenger.Instance.IsOnline);
        RoomManager.Instance.NetworkType = eNETWORK_TYPE.MULTI;
        Assert.True(CTerrain.Instance.StartStage(StageId, startIndex: 1));
        var ace = new ShotResult
        {
            Notice = new sGAME_NOT_GAME_SHOT2 { shotInfo = new SHOT_INFO_EX { endAreaType = (sbyte)eTERRAIN_TYPE.HOLE } },
            Record = new Q4.GAME.ShotRecord(), Par = 3, StrokeCount = 1,
        };
        IShotListener chat = ChatManager.Instance;
        chat.OnShot(null!, ace);
        WebManager.Instance.GAME_REQ_CHAT_SERVER_NOTICE(Q4.eNOTICE_TYPE.RECORD_RESULT, (int)StageId, (byte)eSCORE.SCORE_ALBATROSS);
        pilot.WaitUntil("the later announcement is there", static () => IsAnnounced(eSCORE.SCORE_ALBATROSS));
        Assert.False(IsAnnounced(eSCORE.SCORE_HOLEINONE));
        chat.OnRest(null!, ace);
        pilot.WaitUntil("the ace is announced", static () => IsAnnounced(eSCORE.SCORE_HOLEINONE));

        static bool IsAnnounced(eSCORE score) => ChatManager.Instance.GetMessages(CHAT_CONTENT.CHANNEL).Exists(line =>
            line.notice_type == Q4.eNOTICE_TYPE.RECORD_RESULT && (int)line.cachedJsonObject["rank"]! == (int)score);
    }

    [Fact]
    public void A_new_friend_can_be_whispered_to_at_once()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ShowChatPopup(CHAT_CONTENT.FRIEND);
        UI_Chat chat = UIWindowManager.Instance!.GetPopup<UI_Chat>()!;
        Assert.True(chat.m_FriendNoFriend.Active);
        var friend = new FRIEND_INFO { friendVexaKey = FriendId };
        friend.teamName.Put("Wrens");
        CNetwork.Instance!.PushNotice(
            new sGAME_NOT_FRIEND_UPDATE { friendListType = eCOMMUNITY_FRIEND_LIST_TYPE.FRIEND, updateUserInfo = friend });
        pilot.WaitUntil("he is in the list", () => !chat.m_FriendNoFriend.Active);
    }

    [Fact]
    public void A_playing_friend_shows_as_playing_in_every_list()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.FRIEND);
        var friend = new FRIEND_INFO { friendVexaKey = FriendId, logOnStatus = 1 };
        friend.teamName.Put("Wrens");
        CNetwork.Instance!.PushNotice(
            new sGAME_NOT_FRIEND_UPDATE { friendListType = eCOMMUNITY_FRIEND_LIST_TYPE.FRIEND, updateUserInfo = friend });
        pilot.WaitUntil("he is online", static () => Row()?.m_TextRecentConnectTime.text == CTextData.GetText("FRIEND_ACCESS_2"));
        CNetwork.Instance!.PushNotice(new sGAME_NOT_FRIEND_START_MULTI_PLAY { friendVexakey = FriendId });
        pilot.WaitUntil("he can be watched", static () => Row()!.m_BtnWatch!.Active);
        Assert.Equal(CTextData.GetText("ON_A_ROUND"), Row()!.m_TextRecentConnectTime.text);
        UIWindowManager.Instance!.ShowChatPopup(CHAT_CONTENT.FRIEND);
        pilot.WaitUntil("the chat lists him", static () => SceneObject.Find("WhisperWrens") is not null);
        Assert.Equal("ON_A_ROUND", SceneObject.Find("WhisperWrens")!.Get<UI_ChatFriendButton>()!.m_Presence.TextKey);

        static UI_FriendButton? Row() => SceneObject.Find("FriendWrens")?.Get<UI_FriendButton>();
    }

    [Fact]
    public void A_player_who_could_not_reach_a_host_can_accept_his_next_invitation()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitUntil("the chat is there", static () => Q4Messenger.Instance.IsOnline);
        ChatManager chat = ChatManager.Instance;
        ReceiveInvitationState("INVITE", 0);
        chat.Join(chat.GetMessages(CHAT_CONTENT.CHANNEL).Single(static line => line.IsInvitation));
        ReceiveInvitationState("ROOM", LoginData.Instance.playerID); // but the host's invitation doesn't arrive
        Assert.Equal(FriendId, chat.AcceptedHost);
        ReceiveInvitationState("INVITE", 0);
        Assert.Equal(0, chat.AcceptedHost);

        void ReceiveInvitationState(string state, long guest) => chat.InsertList($$"""
            {"user_name":"Wrens","user_uid":"{{FriendId}}","chat_type":3,"msg":"","chat_mode":0,"friendly_state":"{{state}}","other_uid":"{{guest}}"}
            """, CHAT_CONTENT.CHANNEL);
    }

    /// <summary>Otherwise, the server would invite a player to a room whose host has just changed their mind.</summary>
    [Fact]
    public void A_host_cannot_cancel_while_the_server_hears_of_his_guest()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitUntil("the chat is there", static () => Q4Messenger.Instance.IsOnline && !CNetwork.Instance.mSeqProcess.IsWait);
        Assert.Null(ChatManager.Instance.InviteToRoom(eCHAT_TYPE.FRIENDLY_MATCH, CHAT_CONTENT.CHANNEL, "Who plays?"));
        ChatManager.Instance.InsertList($$"""
            {"user_name":"Wrens","user_uid":"{{FriendId}}","chat_type":3,"msg":"","chat_mode":0,"friendly_state":"ACCEPT","other_uid":"{{LoginData.Instance.playerID}}"}
            """, CHAT_CONTENT.CHANNEL);
        Assert.True(CNetwork.Instance.mSeqProcess.IsWait);
        pilot.WaitUntil("the server has answered", static () => !CNetwork.Instance.mSeqProcess.IsWait);
    }

    [Fact]
    public void A_speakers_card_stays_until_something_else_is_touched()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ShowChatPopup(CHAT_CONTENT.CHANNEL);
        UI_Chat chat = UIWindowManager.Instance!.GetPopup<UI_Chat>()!;
        pilot.WaitSeconds(1f);
        ReceiveInvitationState("INVITE");
        pilot.WaitSeconds(0.2f);
        chat.ShowSpeaker(ChatManager.Instance.GetMessages(CHAT_CONTENT.CHANNEL)[^1], chat.m_List.DrawObject.Values.Last().Rect);
        pilot.Tap(UISpace.GetCenterPixel(chat.m_ProfileButton.m_Name.Rect));
        Assert.True(chat.m_ProfileButton.Object.Active);
        pilot.Tap("ChatInput");
        Assert.False(chat.m_ProfileButton.Object.Active);
    }

    [Fact]
    public void A_speaker_appears_with_the_picture_he_chose()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ShowChatPopup(CHAT_CONTENT.CHANNEL);
        UI_Chat chat = UIWindowManager.Instance!.GetPopup<UI_Chat>()!;
        pilot.WaitSeconds(1f);
        ReceiveInvitationState("INVITE", host: LoginData.Instance.playerID);
        pilot.WaitSeconds(0.2f);
        UI_PlayerPicture picture = chat.m_List.DrawObject.Values.Cast<UI_ChatMessage>().Last().m_Face!;
        Assert.True(picture.m_Face.Object.Active);
        Vexa.Instance!.SetOwnPicture(ProfileSpritePool.AllPictures[^1]);
        pilot.WaitUntil("the chat line shows it, too", () => picture.m_Frame.Active);
    }

    /// <summary>Notices cover the lines. A conversation that has just begun can't be scrolled out from under them.</summary>
    [Fact]
    public void The_first_lines_of_a_talk_stay_readable_below_notices()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ShowChatPopup(CHAT_CONTENT.CLAN);
        UI_Chat chat = UIWindowManager.Instance!.GetPopup<UI_Chat>()!;
        pilot.WaitSeconds(1f);
        ChatManager.Instance.InsertList("""{"user_name":"Wrens","user_uid":"7","chat_type":0,"msg":"Hello!","chat_mode":2}""",
            CHAT_CONTENT.CLAN);
        DateTime noticeEnd = Q4.TimeManager.Instance.GetCurrentTime().AddHours(1);
        for (int id = 1; id <= 3; id++)
            ChatManager.Instance.InsertList($$"""
                {"chat_mode":"100","notice_type":"2","notice_id":{{id}},"lang_code":{{ChatManager.GetGMSLangCode()}},"status":1,"msg":"Tea.","end_time":"{{ChatTime.Write(noticeEnd)}}"}
                """, CHAT_CONTENT.CHANNEL);
        pilot.WaitSeconds(0.2f);
        float lowestNoticeY = chat.m_barNoticeContent.Object.GetAllInChildren<UI_ChatBarNotice>()
            .Max(static bar => UISpace.GetCenterPixel(bar.Rect).Y);
        float firstLineY = UISpace.GetCenterPixel(chat.m_List.DrawObject[1].Rect).Y;
        Assert.True(firstLineY > lowestNoticeY);
        Q4.TimeManager.Instance.SetStartTimeAsLogin(noticeEnd.AddMinutes(1).DBTIMESTAMP());
        pilot.Step(2);
        Assert.True(UISpace.GetCenterPixel(chat.m_List.DrawObject[1].Rect).Y < firstLineY); // and no gap is left where they were
    }

    /// <summary>Otherwise, a busy channel would swallow every second touch, or give it to another line.</summary>
    [Fact]
    public void A_touched_line_stays_in_place_while_others_talk()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ShowChatPopup(CHAT_CONTENT.CHANNEL);
        UI_Chat chat = UIWindowManager.Instance!.GetPopup<UI_Chat>()!;
        ReceiveLine(FriendId);
        ReceiveLine(FriendId + 1);
        pilot.WaitSeconds(1f);
        System.Numerics.Vector2 point =
            UISpace.GetCenterPixel(chat.m_List.DrawObject.Values.Cast<UI_ChatMessage>()
                .First(static row => row.Text_NickName?.text == $"Wrens{FriendId}").m_Bubble!.Rect);
        chat.StartRoutine(SpeakAfterTwoFrames());
        pilot.Drag(point, point);
        Assert.Equal((true, FriendId), (chat.m_ProfileButton.Object.Active, chat.m_ProfileButton.VexaKey));
        pilot.Step(2);
        Assert.Contains(chat.m_List.DrawObject.Values.Cast<UI_ChatMessage>(),
            static row => row.Text_NickName?.text == $"Wrens{FriendId + 2}");

        static System.Collections.IEnumerator SpeakAfterTwoFrames()
        {
            yield return null;
            yield return null;
            ReceiveLine(FriendId + 2);
        }

        static void ReceiveLine(long speaker) =>
            ChatManager.Instance.InsertList($$"""{"user_name":"Wrens{{speaker}}","user_uid":"{{speaker}}","chat_type":0,"chat_mode":0,"msg":"Well played!"}""", CHAT_CONTENT.CHANNEL);
    }

    [Fact]
    public void A_shared_room_invites_the_clan_without_losing_the_channel()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitUntil("the chat is there", static () => Q4Messenger.Instance.IsOnline);
        ChatManager chat = ChatManager.Instance;
        List<ChatMessage> channelMessages = chat.GetMessages(CHAT_CONTENT.CHANNEL);
        Assert.Null(chat.InviteToRoom(eCHAT_TYPE.MULTI_FRIENDLY_MATCH, CHAT_CONTENT.CHANNEL, "Who plays?"));
        Assert.Null(chat.InviteToRoom(eCHAT_TYPE.MULTI_FRIENDLY_MATCH, CHAT_CONTENT.CLAN, "Who plays?"));
        Assert.Null(chat.SendUserChat(eCHAT_TYPE.TEXT, "There is room.", CHAT_CONTENT.CHANNEL, friend: 0));
        pilot.WaitUntil("the chat line arrives", () => channelMessages.Exists(static line => line.msg_text == "There is room."));
        Assert.Contains(channelMessages, static line => line.IsInvitation);
        chat.EndInvitation();
        pilot.WaitUntil("the invitation is gone", () => !channelMessages.Exists(static line => line.IsInvitation));
    }

    /// <summary>The host may be telling a friend that there is a place.</summary>
    [Fact]
    public void An_invitation_stays_open_while_its_host_views_another_window()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitUntil("the chat is there", static () => Q4Messenger.Instance.IsOnline);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.FRIENDLYMATCH);
        pilot.WaitUntil("the room is open", static () => UIWindowManager.Instance!.GetMenu<UI_FriendlyMatchRoom>() is not null);
        pilot.WaitSeconds(1.5f);
        pilot.Tap("OnClickInvite");
        pilot.WaitSeconds(0.7f);
        pilot.Tap("TabChannel");
        pilot.WaitSeconds(0.2f);
        pilot.Tap("InviteChannel");
        pilot.WaitUntil("the invitation is in the channel", static () => ChatManager.Instance.GetMessages(CHAT_CONTENT.CHANNEL)
            .Exists(static line => line.IsInvitation));
        Loop.Pause(true);
        Assert.Null(ChatManager.Instance.SendUserChat(eCHAT_TYPE.TEXT, "There is room.", CHAT_CONTENT.CHANNEL, friend: 0));
        pilot.WaitUntil("the chat line arrives", static () => ChatManager.Instance.GetMessages(CHAT_CONTENT.CHANNEL)
            .Exists(static line => line.msg_text == "There is room."));
        Loop.Pause(false);
        Assert.Contains(ChatManager.Instance.GetMessages(CHAT_CONTENT.CHANNEL), static line => line.IsInvitation);
        Assert.True(UIWindowManager.Instance!.GetMenu<UI_FriendlyMatchRoom>()!.mInvitingPanel.Active);
    }

    [Fact]
    public void A_player_expelled_from_his_clan_stops_waiting_for_its_members()
    {
        OpenChatAsClanMember();
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.GetPopup<UI_Chat>()!.OnClose();
        windows.ChangeMenu(eMENU_MODE.FRIENDLYMATCH);
        pilot.WaitUntil("the room is open", () => windows.GetMenu<UI_FriendlyMatchRoom>() is not null);
        pilot.WaitSeconds(1.5f);
        pilot.Tap("OnClickInvite");
        pilot.WaitSeconds(0.7f);
        pilot.Tap("TabClan");
        pilot.WaitSeconds(0.2f);
        pilot.Tap("InviteClan");
        pilot.WaitUntil("the invitation is in the clan's chat", static () => ChatManager.Instance.GetMessages(CHAT_CONTENT.CLAN)
            .Exists(static line => line.IsInvitation));
        SceneObject waitingPanel = windows.GetMenu<UI_FriendlyMatchRoom>()!.mInvitingPanel;
        Assert.True(waitingPanel.Active);
        CNetwork.Instance!.PushNotice(new sGAME_NOT_CLUB_MEMBER_EXPULSION());
        pilot.WaitUntil("the player waits for nobody", () => !waitingPanel.Active);
    }

    [Fact]
    public void Only_the_players_own_invitation_moves_to_another_channel()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitUntil("the chat is there", static () => Q4Messenger.Instance.IsOnline);
        ChatManager chat = ChatManager.Instance;
        Assert.Null(chat.InviteToRoom(eCHAT_TYPE.MULTI_FRIENDLY_MATCH, CHAT_CONTENT.CHANNEL, "Who plays?"));
        ReceiveInvitationState("INVITE");
        pilot.WaitUntil("both invite", () => chat.GetMessages(CHAT_CONTENT.CHANNEL).Count(static line => line.IsInvitation) == 2);
        chat.ChannelChange(7);
        pilot.WaitUntil("the invitation is in the new channel",
            () => ChatManager.GetDisplayChannelNumber(Q4Messenger.Instance.ChattingGroupNum) == 7
                && chat.GetMessages(CHAT_CONTENT.CHANNEL) is [.., { IsInvitation: true }]);
        Assert.Equal(LoginData.Instance.playerID,
            Assert.Single(chat.GetMessages(CHAT_CONTENT.CHANNEL), static line => line.IsInvitation).VexaKey);
    }

    [Fact]
    public void A_player_waiting_in_vain_for_a_host_can_use_his_other_invitation()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitUntil("the chat is there", static () => Q4Messenger.Instance.IsOnline);
        UIWindowManager.Instance!.ShowChatPopup(CHAT_CONTENT.CLAN);
        UI_Chat chat = UIWindowManager.Instance!.GetPopup<UI_Chat>()!;
        pilot.WaitSeconds(1f);
        ReceiveInvitationState("INVITE");
        ReceiveInvitationState("INVITE", content: CHAT_CONTENT.CLAN);
        pilot.Step(2);
        Assert.True(CanJoin());
        ChatManager.Instance.Join(ChatManager.Instance.GetMessages(CHAT_CONTENT.CHANNEL).Single(static line => line.IsInvitation));
        Assert.False(CanJoin());
        pilot.WaitUntil("the server knows no such host", static () => ChatManager.Instance.AcceptedHost == 0);
        pilot.Step(2);
        Assert.True(CanJoin());

        bool CanJoin() =>
            chat.m_List.DrawObject.Values.Cast<UI_ChatMessage>().Single(static row => row.joinMatch is not null).joinMatch!.Interactable;
    }

    [Fact]
    public void A_player_who_accepted_in_the_chat_follows_that_host_whoever_else_asks()
    {
        const long OtherHost = 8;
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitUntil("the chat is there", static () => Q4Messenger.Instance.IsOnline);
        ReceiveInvitationState("INVITE");
        ReceiveInvitationFrom(OtherHost);
        pilot.WaitUntil("somebody else asks", static () => UIWindowManager.Instance!.GetPopup<UI_FriendlyMatchNoticePopup>() is not null);
        ChatManager.Instance.Join(ChatManager.Instance.GetMessages(CHAT_CONTENT.CHANNEL).Last(static line => line.IsInvitation));
        Q4Messenger.Instance.Disconnect(); // otherwise, the server would report an unknown host
        pilot.WaitUntil("the other host's invitation is gone",
            static () => UIWindowManager.Instance!.GetPopup<UI_FriendlyMatchNoticePopup>() is null);
        ReceiveInvitationState("CANCELLED", content: CHAT_CONTENT.CLAN); // the clan can't accept any more, but the channel can
        ReceiveInvitationFrom(OtherHost);
        ReceiveInvitationFrom(FriendId);
        pilot.WaitUntil("the player follows his host",
            static () => FriendlyMatchManager.Instance.MultiFriendlyMatchState == eFRIENDLY_MATCH_STATE.RECEIVE_READY);
        Assert.Null(UIWindowManager.Instance!.GetPopup<UI_FriendlyMatchNoticePopup>());

        static void ReceiveInvitationFrom(long host) =>
            CNetwork.Instance!.PushNotice(
                new sGAME_NOT_FRIENDLY_MODE_INVITE { friendVexakey = host, gameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY });
    }

    static void ReceiveInvitationState(string state, long host = FriendId, CHAT_CONTENT content = CHAT_CONTENT.CHANNEL) => ChatManager.Instance.InsertList($$"""
        {"user_name":"Wrens","user_uid":"{{host}}","chat_type":6,"chat_mode":{{(int)content}},"msg":"","other_uid":"0","friendly_state":"{{state}}","roomIndex":3}
        """, content);

    [Fact]
    public void Reading_old_lines_keeps_its_place_while_others_talk()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ShowChatPopup(CHAT_CONTENT.CHANNEL);
        UI_Chat chat = UIWindowManager.Instance!.GetPopup<UI_Chat>()!;
        for (int i = 0; i <= ChatRules.MaxStoredLines; i++) ReceiveLine(i);
        pilot.WaitSeconds(1f);
        chat.m_List.Scroll.NormalizedPosition = new System.Numerics.Vector2(0f, 0.5f);
        pilot.WaitSeconds(0.5f);
        UI_ChatMessage visibleRow = Rows().First();
        (string line, float rowY) = (visibleRow.TextMsg.text, UISpace.GetCenterPixel(visibleRow.Rect).Y);
        for (int i = 0; i < 3; i++) ReceiveLine(1000 + i);
        pilot.WaitSeconds(0.1f);
        Assert.Equal(rowY, UISpace.GetCenterPixel(Rows().Single(row => row.TextMsg.text == line).Rect).Y, tolerance: 1f);

        IEnumerable<UI_ChatMessage> Rows() => chat.m_List.DrawObject.Values.Cast<UI_ChatMessage>();

        static void ReceiveLine(int number) =>
            ChatManager.Instance.InsertList($$"""{"user_name":"Wrens","user_uid":"{{FriendId}}","chat_type":0,"chat_mode":0,"msg":"Line {{number}}"}""", CHAT_CONTENT.CHANNEL);
    }

    [Fact]
    public void A_war_stage_invitation_shows_its_course()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ShowChatPopup(CHAT_CONTENT.CHANNEL);
        UI_Chat chat = UIWindowManager.Instance!.GetPopup<UI_Chat>()!;
        foreach (int stage in (int[])[20201, 20601])
            ChatManager.Instance.InsertList($$"""
                {"user_name":"Wrens","user_uid":"{{stage}}","chat_type":5,"chat_mode":0,"msg":"","other_uid":"0","clanwar_state":"INVITE","roomIndex":3,"stage_id":{{stage}}}
                """, CHAT_CONTENT.CHANNEL);
        pilot.WaitSeconds(1f);
        Sprite[] courseSprites =
            [.. chat.m_List.DrawObject.Values.Cast<UI_ChatMessage>().Select(static row => row.m_Course?.Sprite).OfType<Sprite>()];
        Assert.Equal(2, courseSprites.Distinct().Count());
    }

    [Fact]
    public void Only_new_lines_count_as_news_while_reading_old_ones()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ShowChatPopup(CHAT_CONTENT.CHANNEL);
        UI_Chat chat = UIWindowManager.Instance!.GetPopup<UI_Chat>()!;
        ReceiveInvitationState("INVITE");
        for (int i = 0; i < 30; i++) ReceiveInvitationState("INVITE", host: 100 + i);
        pilot.WaitSeconds(1f);
        chat.m_List.Scroll.NormalizedPosition = System.Numerics.Vector2.One;
        pilot.WaitSeconds(0.5f);
        ReceiveInvitationState("CANCELLED");
        Assert.False(chat.chatScrollMsgIcon.Active);
        ReceiveInvitationState("INVITE");
        Assert.True(chat.chatScrollMsgIcon.Active);
    }
    [Fact]
    public void Opening_the_clan_chat_loads_what_failed_to_load_before()
    {
        OpenChatAsClanMember();
        ChatManager chat = ChatManager.Instance;
        chat.SendUserChat(eCHAT_TYPE.TEXT, "Before.", CHAT_CONTENT.CLAN, friend: 0);
        pilot.WaitUntil("the chat line is stored",
            () => chat.GetMessages(CHAT_CONTENT.CLAN).Exists(static line => line.msg_text == "Before."));
        pilot.WaitUntil("the history has arrived", () => chat.ReceivedClanChatLog);
        chat.GetMessages(CHAT_CONTENT.CLAN).Clear();
        chat.ResetClanRequest();
        pilot.Tap("TabCLAN");
        pilot.WaitUntil("the clan's talk is there",
            () => chat.GetMessages(CHAT_CONTENT.CLAN).Exists(static line => line.msg_text == "Before."));
    }

    [Fact]
    public void Lines_said_while_the_player_is_away_wait_for_him()
    {
        const string MessageJson = """{"user_name":"Wrens","user_uid":"7","chat_type":0,"msg":"Wait!","chat_mode":2}""";
        OpenChatAsClanMember();
        UI_Chat chat = UIWindowManager.Instance!.GetPopup<UI_Chat>()!;
        pilot.Tap("TabCLAN");
        ReceiveWhileLeavingTab(static () => ChatManager.Instance.InsertList(MessageJson, CHAT_CONTENT.CLAN));
        Assert.True(chat.m_ClanUnseen.Active);
        pilot.Tap("TabCLAN");
        Assert.False(chat.m_ClanUnseen.Active);

        Whisper(time: 1);
        chat.SetCurrentFriend(FriendId, "Wrens");
        bool isAnswered = false; // the server doesn't know these whispers, and would say so later
        WebManager.Instance.ADDPackectProcess(new WebPacketProtocolClient("")
        {
            Server = ChatManager.Instance.FRIEND_CHAT_URL, bShowErrWnd = false, bErrSkip = true,
            onAnsCallback = _ => isAnswered = true, onErrCallback = _ => isAnswered = true,
        });
        pilot.WaitUntil("the server has answered", () => isAnswered);
        ReceiveWhileLeavingTab(static () => Whisper(time: 2));
        Assert.Equal((true, "1"), (chat.m_FriendNewMsgTabAlarm.Active, chat.m_FriendNewMsgTabNum.text));
        chat.SetCurrentFriend(FriendId, "Wrens");
        Whisper(time: 2);
        Assert.Empty(ChatManager.Instance.FriendNewMsgList);

        void ReceiveWhileLeavingTab(Action receiveMessage)
        {
            chat.StartRoutine(ReceiveWhileTouching(receiveMessage));
            pilot.Tap("TabCHANNEL");
            pilot.Step(2);
            Assert.Equal(CHAT_CONTENT.CHANNEL, chat.CurrentChatMode);
        }

        static System.Collections.IEnumerator ReceiveWhileTouching(Action receiveMessage)
        {
            yield return Wait.Until(static () => Input.Touches.Count > 0);
            receiveMessage();
        }

        static void Whisper(int time) => ChatManager.Instance.AddWhispers(JsonNode.Parse($$"""
            {"info":[{"other_user_id":{{FriendId}},"message_list":[{"timestamp":{{time}},"chat_msg":"{{Convert.ToBase64String(System.Text.Encoding.UTF8.GetBytes(MessageJson))}}"}]}]}
            """));
    }

    void OpenChatAsClanMember()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitUntil("the chat is there", static () => Q4Messenger.Instance.IsOnline);
        var clan = new CLUB_MAIN_INFO { outsideMark = 11001, insideMark = 12001 };
        clan.clubName.Put("Kettles");
        CNetwork.Instance!.GAME_REQ_CLUB_CREATE(clan);
        pilot.WaitUntil("the player has a clan", static () => Q4.ClanManager.Instance.HasMyClan());
        UIWindowManager.Instance!.ShowChatPopup(CHAT_CONTENT.CHANNEL);
        pilot.WaitSeconds(1f);
    }

    [Fact]
    public void The_clan_chat_shows_the_clans_name_even_if_loading_it_failed_at_login()
    {
        OpenChatAsClanMember();
        Q4.ClanManager clans = Q4.ClanManager.Instance;
        (long clan, List<CLUB_MEMBER> members) =
            (clans.MyClanUniqueId, [new CLUB_MEMBER { vexaKey = LoginData.Instance.playerID, position = (byte)eCLUB_POSITION.MASTER }]);
        clans.ResetMemoryData();
        bool hasFailed = false;
        WebManager.Instance.ADDPackectProcess(
            new WebPacketProtocolClient("") { Server = "http://127.0.0.1:1/", bShowErrWnd = false, onErrCallback = _ => hasFailed = true });
        clans.InitClan(clan, members); // its request is queued behind the failed one, and dropped
        pilot.WaitUntil("the web request has failed", () => hasFailed);
        pilot.Tap("TabCLAN");
        pilot.WaitUntil("the clan has its name",
            static () => UIWindowManager.Instance!.GetPopup<UI_Chat>() is { clubName.text: "Kettles", m_clubInfoRoot.Active: true });
    }
}
