/*
 * Tests the room for friendly matches by feeding server messages to a running game and then
 * looking at the room's menu, popups and managers. The constructor enters the lobby, attaches a
 * ScriptedServer and opens room 7 with the friend as its master, so a test starts with two
 * members: the player and the friend. Receive delivers messages and lets the game run;
 * GetMemberRow then finds what the room shows of a player. xUnit creates a new instance for each
 * test case, so each has its own pilot and server.
 */
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

public sealed class GroupRoomTests : IDisposable
{
    const long FriendId = 77;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    readonly ScriptedServer server;

    public GroupRoomTests()
    {
        pilot.EnterLobby();
        server = new ScriptedServer(pilot);
        (FriendlyMatchManager.Instance.MultiFriendlyMatchState, FriendlyMatchManager.Instance.JoinRoomIndex) =
            (eFRIENDLY_MATCH_STATE.RECEIVE, 7);
        // The index equals the JoinRoomIndex set above. The channel is entered first, because the
        // room belongs to it.
        Receive(new sGAME_ANS_MULTIPLAY_CHANNEL_ENTER { chType = eCHANNEL_TYPE.FRIENDLY_MODE }, new sGAME_ANS_ROOM_JOIN { index = 7 });
        // The lookups in this class go through this menu, so it has to exist before the friend
        // joins.
        pilot.WaitUntil("the room is open", static () => UIWindowManager.Instance!.GetMenu<UI_MultiFriendlyMatchRoom>() is not null);
        Receive(new sGAME_NOT_ROOM_JOIN
        {
            joinInfo = { userVexaKey = FriendId, roomMaster = true, deckInfos = CreateDeck(eCHAR_TYPE.D02) }
        });
    }

    public void Dispose()
    {
        pilot.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// Sends the messages in the given order and only then lets the game run three steps, so it
    /// takes none between messages of one call. Use two calls where the game has to react to the
    /// first message before the second arrives.
    /// </summary>
    void Receive(params AsyncSocketClass[] messages)
    {
        foreach (AsyncSocketClass message in messages) ScriptedServer.Send(message);
        pilot.Step(3);
    }

    /// <summary>
    /// Makes a deck of a single golfer. It asks the running game for the data, so the lobby must
    /// have been entered before.
    /// </summary>
    static PLAY_DECK_INFO[] CreateDeck(eCHAR_TYPE golfer) => [CharacterSlotManager.Instance.MakeDeckInfo(golfer)];

    /// <summary>
    /// Searches the current menu anew at each call. A player without a row yields null despite the
    /// exclamation mark, and the test then fails at the first access to the row. Fetch the row
    /// again after a message instead of keeping it, since members move when somebody leaves.
    /// </summary>
    static UI_MultiFriendlyMatchRoomUserItem GetMemberRow(long player) =>
        UIWindowManager.Instance!.GetMenu<UI_MultiFriendlyMatchRoom>()!.Object.GetAllInChildren<UI_MultiFriendlyMatchRoomUserItem>()
            .Find(member => member.VexaKey == player)!;

    /// <summary>A rule for still air replaces a strong wind, and one for three cups replaces a hard cup.</summary>
    [Theory]
    [InlineData(200, "ROOM_IN_WIND_FAST")]
    [InlineData(480, "ROOM_CUP_HARD")]
    public void Options_fixed_by_a_rule_are_not_shown_as_chosen_otherwise(int rule, string textKey)
    {
        var options = new FriendlyMatchOption { windSpeed = eWIND_VELOCITY.FAST, holeCupLocation = eHOLE_CUP_DIFFICULTY.HARD };
        // The text has to be there before the rule is set. Otherwise, the check below would also
        // pass if the option were never shown at all.
        Assert.Contains(RoomOptionItem.CreateAll(options), item => item.Text == CTextData.GetText(textKey));
        options.specialRuleIDList = [rule];
        Assert.DoesNotContain(RoomOptionItem.CreateAll(options), item => item.Text == CTextData.GetText(textKey));
    }

    /// <summary>
    /// The touch must not reach what lies beneath: another golfer, for example, has other phrases. A room for two does the same.
    /// </summary>
    [Fact]
    public void A_touch_beside_the_phrases_only_closes_them()
    {
        UI_MultiFriendlyMatchRoom room = UIWindowManager.Instance!.GetMenu<UI_MultiFriendlyMatchRoom>()!;
        pilot.Tap("BTN_EMOTICON");
        Assert.True(room.m_EmoticonButton.IsPopupOpen());
        // The tap goes to the place of the other button, not to the button itself. If it got
        // through to what lies there, a popup would open and ExistPopup would be true.
        pilot.Tap(room.m_ChangeCharacterButton.Rect);
        pilot.Step(3);
        Assert.Equal((false, false), (room.m_EmoticonButton.IsPopupOpen(), UIWindowManager.Instance!.ExistPopup));
    }

    /// <summary>The face changes even while the player is looking at somebody else.</summary>
    [Fact]
    public void A_member_has_the_face_of_his_playing_golfer()
    {
        // Kept before the message, because the same row shows another sprite afterwards.
        Engine.Sprite? previousSprite = GetMemberRow(FriendId).m_ProfileImage.m_Face.Sprite;
        Receive(new sGAME_NOT_ROOM_DECK_CHANGE { deckChangePlayer = FriendId, deckInfos = CreateDeck(eCHAR_TYPE.D04) });
        Engine.Sprite? newSprite = GetMemberRow(FriendId).m_ProfileImage.m_Face.Sprite;
        Assert.NotSame(previousSprite, newSprite);
        // Draws the expected icon into the player's own row and compares the two sprites by
        // reference. The player's own face is overwritten by this, so nothing after it may rely on
        // that row.
        UIUtil.ShowGolferIcon(eCHAR_TYPE.D04, GetMemberRow(LoginData.Instance.playerID).m_ProfileImage.m_Face);
        Assert.Same(newSprite, GetMemberRow(LoginData.Instance.playerID).m_ProfileImage.m_Face.Sprite);
    }

    /// <summary>The others must see the new grade.</summary>
    [Fact]
    public void A_player_who_earned_a_new_grade_brings_it_along()
    {
        // The first call sets the grade to start from, and the second, marked as an update, raises
        // it from STONE to IRON while the player is already in room 7. Joining room 8 then has to
        // show the new grade.
        MatchModeManager.Instance.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.STONE }, isUpdate: false);
        MatchModeManager.Instance.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.IRON }, isUpdate: true);
        Receive(new sGAME_ANS_ROOM_JOIN { index = 8 });
        Engine.Sprite? frame =
            ResourceLoader.Load<Engine.Sprite>($"{PathData.IMAGE_COMMON_USER_GRADE_BUNDLE}ICON_USER_GRADE_{eMATCH_GRADE.IRON}");
        // Without this check, a missing picture and an empty frame would both be null and count as
        // the same.
        Assert.NotNull(frame);
        Assert.Same(frame, GetMemberRow(LoginData.Instance.playerID).frameImage.Sprite);
    }

    /// <summary>The profile of a member is shown on the same stage.</summary>
    [Fact]
    public void A_member_who_changes_golfers_while_his_profile_is_open_appears_with_the_new_one()
    {
        static eCHAR_TYPE GetShownGolfer() => CPlayerManager.PlayerOutGameInstance()!.mCharType;
        // Selects the friend, so that his golfer is the one concerned when the deck changes below.
        GetMemberRow(FriendId).OnClick();
        var view = new ProfileView(FriendId, "Robins");
        view.Golfers[eCHAR_TYPE.D03] = ProfileGolfer.FromServer(new FriendCharacterProfile { charType = eCHAR_TYPE.D03 });
        UIPopupBase profile = UIWindowManager.Instance!.ShowFriendProfile(view)!;
        // Three golfers keep the outcomes apart: the friend joined with D02, the profile shows
        // D03, and this message brings D04. D03 on the stage proves that the open profile was left
        // alone, and D04 after closing proves that the change was not forgotten, which D02 would
        // show.
        Receive(new sGAME_NOT_ROOM_DECK_CHANGE { deckChangePlayer = FriendId, deckInfos = CreateDeck(eCHAR_TYPE.D04) });
        Assert.Equal(eCHAR_TYPE.D03, GetShownGolfer());
        profile.OnClose();
        pilot.WaitSeconds(0.5f);
        Assert.Equal(eCHAR_TYPE.D04, GetShownGolfer());
    }

    /// <summary>The player below moves up.</summary>
    [Fact]
    public void A_members_words_stay_with_him_when_another_leaves()
    {
        const long ThirdPlayerId = 78;
        Receive(new sGAME_NOT_ROOM_JOIN { joinInfo = { userVexaKey = ThirdPlayerId, deckInfos = CreateDeck(eCHAR_TYPE.D03) } });
        long ownId = LoginData.Instance.playerID;
        Receive(new sGAME_NOT_GAME_ROOM_EMOTICON { emoticonSendPlayer = ownId, emoticonId = 600001 });
        // Proves that the words were shown at all. Otherwise, the last check would pass even if no
        // emoticon ever appeared.
        Assert.True(GetMemberRow(ownId).m_sEmoticon.mEmoticon.Object.Active);
        Receive(new sGAME_NOT_ROOM_LEAVE { leaveUserVexaKey = FriendId, masterVexaKey = ownId });
        // If the words belonged to a place in the list instead of a player, the one who moves up
        // could inherit them.
        Assert.False(GetMemberRow(ThirdPlayerId).m_sEmoticon.mEmoticon.Object.Active);
    }

    /// <summary>Otherwise, the server would report that the friend isn't there, although the friend is on the way.</summary>
    [Fact]
    public void A_friend_on_his_way_can_be_invited_again_only_after_leaving()
    {
        const long GuestId = 78;
        Receive(new sGAME_ANS_FRIENDLY_MODE_INVITE { friendVexakey = GuestId },
            new sGAME_NOT_FRIENDLY_MODE_INVITE_ACCEPT { friendVexakey = GuestId, isAccept = true });
        // The game reacts to the acceptance with a request of its own, which invites the guest
        // into the room. Even after that, the guest must count as invited, because he hasn't
        // joined yet.
        server.WaitForRequest(eSERVER_GAME_REQ.GAME_REQ_FRIENDLY_MODE_ROOM_INVITE);
        Assert.True(FriendlyMatchManager.Instance.HasInviteFriendInfo(GuestId));
        // The guest joins and leaves within one call, so the invitation must be gone although the
        // game took no step in between.
        Receive(new sGAME_NOT_ROOM_JOIN { joinInfo = { userVexaKey = GuestId, deckInfos = CreateDeck(eCHAR_TYPE.D03) } },
            new sGAME_NOT_ROOM_LEAVE { leaveUserVexaKey = GuestId, masterVexaKey = FriendId });
        Assert.False(FriendlyMatchManager.Instance.HasInviteFriendInfo(GuestId));
    }

    /// <summary>Otherwise, the friend would learn at the door that the others have begun.</summary>
    [Fact]
    public void A_round_waits_for_an_accepting_friend_unless_he_gets_lost()
    {
        Q4Button start = UIWindowManager.Instance!.GetMenu<UI_MultiFriendlyMatchRoom>()!.m_StartButton;
        // Makes the player the master and the friend ready, so that the start button is free. Only
        // then does its locking below say something about the accepted invitation.
        Receive(new sGAME_NOT_ROOM_MASTER_CHANGED { masterVexaKey = LoginData.Instance.playerID },
            new sGAME_NOT_ROOM_READY { readyPlayer = FriendId });
        Assert.True(start.Interactable);
        Receive(new sGAME_NOT_FRIENDLY_MODE_INVITE_ACCEPT { friendVexakey = 78, isAccept = true });
        Assert.False(start.Interactable);
        // No message about this guest follows, so only the passing of time can free the button.
        pilot.WaitUntil("nobody comes", () => start.Interactable);
    }

    /// <summary>The server withdraws the invitation by itself, and would report that there is no such room.</summary>
    [Fact]
    public void A_room_whose_host_has_left_is_not_entered()
    {
        const long GuestId = 78, NextGuestId = 79;
        // The player is thrown out first, and the acceptance of his earlier invitation arrives
        // afterwards.
        Receive(new sGAME_NOT_ROOM_KICK { leaveUserVexaKey = LoginData.Instance.playerID },
            new sGAME_NOT_FRIENDLY_MODE_INVITE_ACCEPT { friendVexakey = GuestId, isAccept = true });
        // This request serves as a marker. If the game had answered the late acceptance, a request
        // for 78 would have come before it, and the number read from the start of the body would
        // be 78 instead of 79.
        CNetwork.Instance.GAME_REQ_FRIENDLY_MODE_ROOM_INVITE(NextGuestId);
        Assert.Equal(NextGuestId, BitConverter.ToInt64(server.WaitForRequest(eSERVER_GAME_REQ.GAME_REQ_FRIENDLY_MODE_ROOM_INVITE)));
    }

    /// <summary>
    /// Checks that the game goes on processing messages after the server has refused the start. The
    /// sequence waits once the button is clicked, and the error has to end that wait.
    /// </summary>
    [Fact]
    public void A_refused_start_does_not_keep_anybody_waiting()
    {
        Receive(new sGAME_NOT_ROOM_MASTER_CHANGED { masterVexaKey = LoginData.Instance.playerID },
            new sGAME_NOT_ROOM_READY { readyPlayer = FriendId });
        UIWindowManager.Instance!.GetMenu<UI_MultiFriendlyMatchRoom>()!.OnClickStart();
        Assert.True(CNetwork.Instance.mSeqProcess.IsWait);
        Receive(new sGAME_ANS_ROOM_SETTING { err = (ushort)eNETWORK_ERROR_MSG.NERR_BAD_ROOMSETTING });
        // Sent in a call of its own, so that the refusal is processed first. The friend's
        // departure shows whether the game still listens: if it kept waiting, the friend would
        // still be found in the room.
        Receive(new sGAME_NOT_ROOM_LEAVE { leaveUserVexaKey = FriendId, masterVexaKey = LoginData.Instance.playerID });
        Assert.Null(RoomManager.Instance.GetPlayerByVexaID(FriendId));
    }

    /// <summary>The room is lost with the connection, and so are all its members.</summary>
    [Fact]
    public void A_disconnected_member_does_not_hold_up_the_next_round()
    {
        // Puts a closed connection into the game's queue, as if it had been lost, without stopping
        // the server.
        CNetwork.Instance.PushBackSocketClosePacket();
        pilot.WaitUntil("the login is back", static () => UI_Login.Instance is { Enabled: true }, 20f);
        UI_Login.Instance!.onClickGuestPlay();
        // Reaching the aim shows that the guest round didn't wait for the friend from the lost
        // room.
        pilot.WaitUntil("the round begins", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM }, 60f);
        Assert.Null(RoomManager.Instance.GetPlayerByVexaID(FriendId));
    }

    /// <summary>
    /// Another message may replace the reason. If the player has logged in elsewhere meanwhile, this game must not log in again.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_finds_no_room_returns_even_without_reading_why(bool isElsewhere)
    {
        Receive(new sGAME_ANS_ROOM_JOIN { err = (ushort)eNETWORK_ERROR_MSG.NERR_INVALID_ROOM });
        // While the reason is on display, the connection to the friendly match still stands. This
        // is the state that the next step must change, or keep.
        Assert.True(CNetwork.Instance.IsConnect(Interface.SESSION_TYPE.MULTI));
        // Both cases push the reason away before anybody has confirmed it: one by the news of
        // another login, the other by an unrelated message.
        if (isElsewhere) Receive(new sGAME_NOT_DUPLICATE());
        else UIWindowManager.Instance!.ShowMessagePopup("Something else");
        // With another login, the game stays where it is and the value is still true. With the
        // other message, it has left the multiplayer connection and the value is false.
        Assert.Equal(isElsewhere, CNetwork.Instance.IsConnect(Interface.SESSION_TYPE.MULTI));
    }

    /// <summary>
    /// Uses the bar at the top as the sign of readiness: it is hidden while the player is ready and
    /// returns when the server confirms the opposite. Closing the invitations must not bring it
    /// back early.
    /// </summary>
    [Fact]
    public void A_ready_player_stays_ready_after_opening_the_invitations()
    {
        Receive(new sGAME_ANS_ROOM_READY());
        UI_MultiFriendlyMatchRoom room = UIWindowManager.Instance!.GetMenu<UI_MultiFriendlyMatchRoom>()!;
        room.OnClickInvite();
        pilot.Step(3);
        room.mInvitePopup.Close();
        pilot.Step(3);
        Assert.False(UIWindowManager.Instance!.Topbar!.Object.Active);
        Receive(new sGAME_ANS_ROOM_UNREADY());
        Assert.True(UIWindowManager.Instance!.Topbar!.Object.Active);
    }

    /// <summary>Otherwise, the channel would show an invitation that is withdrawn at once.</summary>
    [Fact]
    public void Invitations_end_once_the_last_place_is_taken()
    {
        UI_MultiFriendlyMatchRoom room = UIWindowManager.Instance!.GetMenu<UI_MultiFriendlyMatchRoom>()!;
        room.OnClickInvite();
        // Guests 78 and 79 raise the number of members from two to four. The popup must still be
        // open before each of them joins, so it has to stay open with three members and close with
        // the fourth.
        for (int guest = 78; guest < 80; guest++)
        {
            Assert.True(room.mInvitePopup.IsOpen);
            Receive(new sGAME_NOT_ROOM_JOIN { joinInfo = { userVexaKey = guest, deckInfos = CreateDeck(eCHAR_TYPE.D03) } });
        }
        Assert.False(room.mInvitePopup.IsOpen);
        // This player was never ready, so the bar must be back once the popup has closed.
        Assert.True(UIWindowManager.Instance!.Topbar!.Object.Active);
    }

    /// <summary>The chat shows the player's name, which leads to the profile.</summary>
    [Fact]
    public void A_ready_player_can_view_his_clan_without_leaving()
    {
        // A ready player is bound to the room, so the clan has to open on top of it as a popup.
        // Changing to another menu would show up in CurrentMenu at the end.
        Receive(new sGAME_ANS_ROOM_READY());
        UIWindowManager windows = UIWindowManager.Instance!;
        ClanModel clan = ClanManager.Instance.ConvertClanInfo(1, score: 0, new CLUB_MAIN_INFO())!;
        ((UI_ProfilePopup)windows.ShowMyProfile(new ProfileView(LoginData.Instance.playerID, "Larks") { Clan = clan })!)
            .OnClickPlayerClub();
        pilot.WaitUntil("the clan is there", () => windows.GetPopup<UI_ClanJoinPopup>() is not null);
        Assert.Equal(eMENU_MODE.MULTI_FRIENDLYMATCH_ROOM, windows.CurrentMenu);
    }

    /// <summary>The server opens no room for a stage that doesn't exist.</summary>
    [Fact]
    public void Every_tee_choice_exists_on_every_course()
    {
        UI_FriendlyMatchOptionPopup popup = UIWindowManager.Instance!.GetMenu<UI_MultiFriendlyMatchRoom>()!.mOptionPopup;
        popup.InitForMulti();
        // Turns the positions of the visible tabs into tee numbers by adding one. If the first and
        // third tabs were visible, the result would be 1 and 3; hidden tabs are left out, because
        // nobody can choose them.
        int[] tees = [.. popup.dropdownTee.m_Tabs.Index().Where(static tab => tab.Item.Object.Active).Select(static tab => tab.Index + 1)];
        // With no visible tab the loop below would check nothing and pass, and a single one would
        // offer no choice.
        Assert.True(tees.Length > 1);
        // Pairs each tee with each playable course and with course 0, which is put in front
        // because it isn't in the list. A stage must exist for the id picked from each pair.
        foreach (int tee in tees)
            foreach (int course in CCourseProfile.Instance.PlayableCourses.Select(static course => course.mIndex).Prepend(0))
                Assert.NotNull(
                    CStageData.Instance.GetStage((uint)new FriendlyMatchOption { courseIdx = course, teeCnt = tee }.PickStageId()));
    }

    /// <summary>The number of rules grows, and they can't be scrolled.</summary>
    [Fact]
    public void Every_rule_can_be_touched()
    {
        UI_FriendlyMatchOptionPopup popup = UIWindowManager.Instance!.GetMenu<UI_MultiFriendlyMatchRoom>()!.mOptionPopup;
        popup.InitForMulti();
        pilot.Step(3);
        foreach (UI_MultiFriendlyMatchOptionSpecialRuleItem rule
            in popup.Object.GetAllInChildren<UI_MultiFriendlyMatchOptionSpecialRuleItem>())
        {
            bool wasOn = rule.IsOn();
            // Taps the item by name instead of setting its value, so the test notices if the item
            // can't be reached on the screen.
            pilot.Tap(rule.Object.Name);
            pilot.Step(3);
            // A rule that was on at the start may be switched off by the tap, so only the others
            // have to be on now. The rule's name appears if the check fails.
            Assert.True(rule.IsOn() || wasOn, rule.m_Name.text);
            // Switched off again, because the number of rules is limited and some exclude each
            // other, which would spoil the following taps.
            if (!wasOn) rule.SetSelect(false);
        }
    }

    /// <summary>The latest choice counts. It fits in besides three others, because one of them goes.</summary>
    [Fact]
    public void Only_one_of_several_conflicting_choices_is_played()
    {
        UI_FriendlyMatchOptionPopup popup = UIWindowManager.Instance!.GetMenu<UI_MultiFriendlyMatchRoom>()!.mOptionPopup;
        popup.InitForMulti();
        pilot.Step(3);
        // The values of the enum are also the positions of the tabs, both for Current and for
        // m_Tabs.
        int calm = (int)eWIND_VELOCITY.NONE, breeze = (int)eWIND_VELOCITY.SLOW;
        popup.toggleGroupWind.Current = calm;
        // The rule changes the wind from calm to breeze by itself. Choosing calm by hand
        // afterwards must then drive out rule 210.
        TapRules("Rule210");
        Assert.Equal(breeze, popup.toggleGroupWind.Current);
        popup.toggleGroupWind.m_Tabs[calm].IsOn = true;
        popup.toggleItem.m_Tabs[0].IsOn = true;
        // Rule 290 is chosen in between and gives way to a later one, so four rules remain
        // although four were tapped and another one came from the toggles.
        TapRules("Rule260", "Rule290", "Rule430", "Rule330");
        popup.OnClickSave();
        FriendlyMatchOption options = FriendlyMatchManager.Instance.MultiFriendlyMatchOption;
        // Rule 190 was never tapped, so it stems from the toggles, while 210 and 290 have gone.
        // The comparison includes the order, which is by number and not by the time of the taps.
        Assert.Equal([190, 260, 330, 430], options.specialRuleIDList);
        Assert.Equal((eWIND_VELOCITY.NONE, true), (options.windSpeed, options.useItem));

        void TapRules(params string[] rules)
        {
            foreach (string rule in rules)
            {
                pilot.Tap(rule);
                pilot.Step(3);
            }
        }
    }

    /// <summary>If the round has just begun, no message is needed.</summary>
    [Theory]
    [InlineData(eNETWORK_ERROR_MSG.NERR_BAD_ROOMSETTING, true)]
    [InlineData(eNETWORK_ERROR_MSG.NERR_BAD_PLAYER_STATE, false)]
    public void Options_the_server_rejects_are_no_longer_shown(eNETWORK_ERROR_MSG refusal, bool isMessageExpected)
    {
        // The same object is read before and after, so saving and refusing must both change it in
        // place.
        FriendlyMatchOption option = FriendlyMatchManager.Instance.MultiFriendlyMatchOption;
        UI_FriendlyMatchOptionPopup popup = UIWindowManager.Instance!.GetMenu<UI_MultiFriendlyMatchRoom>()!.mOptionPopup;
        popup.InitForMulti();
        // Always yields a number of holes other than the present one: 1 becomes 2, 2 becomes 1,
        // and 3 becomes 2. The position in the list is one less than the number of holes.
        int holesBefore = option.playHoleCnt, requestedHoles = holesBefore % 2 + 1;
        popup.dropdownHole.Current = requestedHoles - 1;
        popup.OnClickSave();
        // The request is shown before the server has answered. This makes sure that the refusal
        // below really has something to take back.
        Assert.Equal(requestedHoles, option.playHoleCnt);
        Receive(new sGAME_ANS_ROOM_SETTING { err = (ushort)refusal });
        Assert.Equal(holesBefore, option.playHoleCnt);
        Assert.Equal(isMessageExpected, UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>() is not null);
    }
}
