using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The game moves to the server where friends meet, and has no connection for a moment.</summary>
public sealed class ServerChangeTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    readonly AdjustableClock clock = new();

    public ServerChangeTests()
    {
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D02, "Larks");
        pilot.WaitSeconds(1f);
    }

    public void Dispose() => pilot.Dispose();

    /// <summary>A guide, a clan or the mailbox may send a request just then.</summary>
    [Fact]
    public void Lobby_requests_are_answered_after_changing_servers()
    {
        pilot.Tap("OnClickStart");
        pilot.WaitSeconds(1f);
        pilot.Tap("CardMULTI_FRIENDLYMATCH_ROOM");
        pilot.WaitUntil("the game has left its server", static () => !CNetwork.Instance.IsConnectToGameServer(), 20f);
        var clan = new CLUB_MAIN_INFO { outsideMark = 11001, insideMark = 12001 };
        clan.clubName.Put("Kettles");
        CNetwork.Instance.GAME_REQ_CLUB_CREATE(clan);
        pilot.WaitUntil("the room is open", static () => UIWindowManager.Instance!.GetMenu<UI_MultiFriendlyMatchRoom>() is not null, 30f);
        pilot.WaitUntil("it is answered", static () => ClanManager.Instance.HasMyClan(), 10f);
        Assert.True(CNetwork.Instance.IsConnect(Interface.SESSION_TYPE.MULTI));
        Assert.Empty(pilot.Errors);
    }

    /// <summary>
    /// Each of them is the host of an empty room, until one accepts the other's invitation. When the host leaves, the player is alone in a
    /// room, and can accept another invitation.
    /// </summary>
    [Fact]
    public async Task Two_players_who_both_opened_a_room_for_two_find_each_other()
    {
        using var host = new TestClient(new Uri(WebDefine.CUR_URL), 77);
        await host.Login();
        await host.NameTeam("Wrens");
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ChangeMenu(eMENU_MODE.FRIENDLYMATCH);
        pilot.WaitUntil("the player's room is open", () => windows.GetMenu<UI_FriendlyMatchRoom>() is not null);
        pilot.WaitSeconds(1f);
        UI_FriendlyMatchRoom room = windows.GetMenu<UI_FriendlyMatchRoom>()!;
        long player = LoginData.Instance.playerID;
        for (byte holes = 3; holes <= 5; holes += 2)
        {
            room.OnClickOption();
            Assert.Equal(
                0, (await host.Ask<sGAME_ANS_FRIENDLY_MODE_INVITE>(new sGAME_REQ_FRIENDLY_MODE_INVITE
                {
                    friendVexakey = player,
                    gameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH
                })).err);
            pilot.WaitUntil("the player is asked", () => windows.GetPopup<UI_FriendlyMatchNoticePopup>() is not null, 5f);
            pilot.WaitSeconds(1f);
            if (holes == 3) windows.GetPopup<UI_FriendlyMatchNoticePopup>()!.OnClickAccept();
            else room.mInvitePopup.Invite(host.Key); // the player invites back, and must not read that the friend is busy
            pilot.Step(3);
            Assert.True((await host.Receive<sGAME_NOT_FRIENDLY_MODE_INVITE_ACCEPT>()).isAccept);
            await host.Ask<sGAME_ANS_ROOM_CREATE>(new sGAME_REQ_ROOM_CREATE_FRIENDLY_MATCH { stageId = 10101, playHoleCnt = holes });
            await host.Ask<sGAME_ANS_FRIENDLY_MODE_ROOM_INVITE>(new sGAME_REQ_FRIENDLY_MODE_ROOM_INVITE { friendVexakey = player });
            pilot.WaitUntil("they stand face to face", () => room.m_OtherSide.Object.Active, 30f);
            pilot.Step(3);
            Assert.Equal(("ROOM_VIEW", holes, false, true),
                (room.m_OptionLabel.TextKey, FriendlyMatchManager.Instance.FriendlyMatchOption.playHoleCnt, room.mOptionPopup.IsOpen,
                    room.m_OtherSide.m_OwnerMark.Active));
            // nothing has changed
            Assert.NotEqual(CTextData.GetText("FRIENDLYMATCH_MESSAGE_09"), windows.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text);
            await host.Ask<sGAME_ANS_ROOM_LEAVE>(new sGAME_REQ_ROOM_LEAVE());
            pilot.WaitUntil("the player is alone", () => room.IsFree, 5f);
        }
        await host.Ask<sGAME_ANS_FRIENDLY_MODE_INVITE>(new sGAME_REQ_FRIENDLY_MODE_INVITE
        {
            friendVexakey = player,
            gameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH
        });
        pilot.WaitUntil("the player is asked once more", () => windows.GetPopup<UI_FriendlyMatchNoticePopup>() is not null, 5f);
        windows.ChangeMenu(eMENU_MODE.LOBBY); // changes the server, and tells the host that the player has left
        pilot.WaitUntil("the question is gone", () => windows.GetPopup<UI_FriendlyMatchNoticePopup>() is null, 1f);
        Assert.Empty(pilot.Errors);
    }

    static UI_SwitchMatchRoom? PairsRoom => UIWindowManager.Instance!.GetMenu<UI_SwitchMatchRoom>();

    void EnterPairsRoom()
    {
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.MATCH_SWITCH_MODE);
        pilot.WaitUntil("the room is open", static () => PairsRoom is not null, 30f);
    }

    /// <summary>Usually, the game knows the player's data from the last round, but there was none yet.</summary>
    [Fact]
    public void A_player_who_just_logged_in_sees_his_own_lines_in_a_room()
    {
        EnterPairsRoom();
        PairsRoom!.m_EmoticonButton.OnClickEmoticon(600001);
        Assert.True(PairsRoom.m_MySide.m_sEmoticon.mEmoticon.Object.Active);
    }

    /// <summary>The server declines the open invitations of a player who leaves, so accepting one would do nothing.</summary>
    [Fact]
    public void Leaving_a_room_drops_the_questions_asked_there()
    {
        EnterPairsRoom();
        CNetwork.Instance.PushBackRcvPacket(new sGAME_NOT_PARTY_INVITE { fromVexakey = 2, partySerial = 7 }, Interface.SESSION_TYPE.MULTI);
        pilot.WaitUntil("the player is asked", static () => UIWindowManager.Instance!.GetPopup<UI_FriendlyMatchNoticePopup>() is not null,
            5f);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.WaitUntil("the question is gone", static () => UIWindowManager.Instance!.GetPopup<UI_FriendlyMatchNoticePopup>() is null, 1f);
    }

    /// <summary>The way to the lobby takes longer than a toast is shown.</summary>
    [Fact]
    public void A_player_dismissed_by_his_partner_is_told_so_in_the_lobby()
    {
        EnterPairsRoom();
        CNetwork.Instance.PushBackRcvPacket(new sGAME_NOT_PARTY_MEMBER_KICK { kickedMemberVexaKey = LoginData.Instance.playerID },
            Interface.SESSION_TYPE.MULTI);
        pilot.WaitUntil("the player is in the lobby", static () => UIWindowManager.Instance!.CurrentMenu == eMENU_MODE.LOBBY, 30f);
        pilot.WaitUntil("the message is shown", static () =>
            UIWindowManager.Instance!.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text == CTextData.GetText("MATCH_KICKED"), 5f);
    }

    /// <summary>The dome is closed on Sunday evenings, and the room is gone by the time the player reads that.</summary>
    [Fact]
    public void Leaving_a_room_for_a_closed_one_leads_to_the_lobby()
    {
        EnterPairsRoom();
        clock.AdvanceTo(DayOfWeek.Sunday);
        clock.Offset += TimeSpan.FromHours(22.5) - clock.GetUtcNow().TimeOfDay;
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.TRIMODE_STAGE_MAIN);
        pilot.WaitUntil("the player is in the lobby", static () => UIWindowManager.Instance!.CurrentMenu == eMENU_MODE.LOBBY, 30f);
        pilot.WaitUntil("he reads when it opens", static () => UIWindowManager.Instance!.GetInstancePopup<UI_InstanceMsg>() is not null,
            5f);
    }

    [Fact]
    public void Leaving_a_room_for_one_the_server_refuses_leads_to_the_lobby()
    {
        EnterPairsRoom();
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.MULTI_FRIENDLYMATCH_ROOM);
        pilot.WaitUntil("the game asks to change servers",
            static () => CNetwork.Instance.mSeqProcess.GetTrigger(eSERVER_GAME_ANS.GAME_ANS_MULTIPLAY_CHANNEL_MOVE) is not null, 30f);
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_MULTIPLAY_CHANNEL_MOVE { err = (ushort)eNETWORK_ERROR_MSG.NERR_INVALID_DATA },
            Interface.SESSION_TYPE.GAME);
        pilot.WaitUntil("the player is in the lobby", static () => UIWindowManager.Instance!.CurrentMenu == eMENU_MODE.LOBBY, 5f);
        Assert.Equal(eFRIENDLY_MATCH_STATE.NONE, FriendlyMatchManager.Instance.MultiFriendlyMatchState);
    }
}
