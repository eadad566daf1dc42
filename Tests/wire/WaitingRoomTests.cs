/*
 * Checks how messages from the server change the room's members, the friendly match and the friend
 * list. The constructor sets the player's own key and connects the loopback, so no server is
 * needed. Receive queues messages as if they came from the MULTI session and handles them in one
 * step; the tests then read the managers. Those are singletons, so a test first sets the state
 * that it relies on.
 */
using Interface;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class WaitingRoomTests : HubTest
{
    const long Me = 1, Friend = 2, Rival = 3;

    static RoomManager Room => RoomManager.Instance;

    static FriendlyMatchManager Friendly => FriendlyMatchManager.Instance;

    public WaitingRoomTests()
    {
        LoginData.Instance.playerID = Me;
        Network.ConnectLoopback();
        Step();
    }

    /// <summary>
    /// One step has to handle the whole batch, in the order given, because the assertions follow at
    /// once.
    /// </summary>
    static void Receive(params AsyncSocketClass[] messages)
    {
        foreach (AsyncSocketClass message in messages) Network.PushBackRcvPacket(message, SESSION_TYPE.MULTI);
        Step();
    }

    static sGAME_NOT_ROOM_JOIN BuildJoinNotice(long key, bool isOwner = false) => new()
    {
        joinInfo = { userVexaKey = key, roomMaster = isOwner }
    };

    /// <summary>
    /// Writes the members in the room's order, with "!" for the owner and "+" for a ready guest.
    /// The owner's mark hides his readiness, so a test that is about it has to read IsRoomReady
    /// itself.
    /// </summary>
    static string MemberSummary =>
        string.Join(' ', Room.Players.Select(
            player => $"{player.userVexaKey}{(Room.IsMaster(player.userVexaKey) ? "!" : player.IsRoomReady ? "+" : "")}"));

    [Fact]
    public void A_guest_knows_who_is_there_who_is_ready_and_who_owns_the_room()
    {
        Receive(new sGAME_ANS_ROOM_JOIN { index = 7 }, BuildJoinNotice(Friend, isOwner: true), BuildJoinNotice(Me), BuildJoinNotice(Rival),
            new sGAME_NOT_ROOM_READY { readyPlayer = Rival });
        // The player himself comes first although the owner's notice arrived earlier, and he is
        // listed only once.
        Assert.Equal(("1 2! 3+", 7), (MemberSummary, Friendly.JoinRoomIndex));
        // The notice also names the next owner, so player 3 changes from "+" to "!".
        Receive(new sGAME_NOT_ROOM_LEAVE { leaveUserVexaKey = Friend, masterVexaKey = Rival });
        Assert.Equal("1 3!", MemberSummary);
        void ReceiveInvitation() => ChatManager.Instance.InsertList(
            $$"""{"user_name":"Robins","user_uid":"{{Rival}}","chat_type":5,"chat_mode":2,"msg":"","clanwar_state":"INVITE","other_uid":"0","roomIndex":7}""", CHAT_CONTENT.CLAN);
        // The invitation is for room 7, the one the player is in, and arrives before the kick,
        // which has to remove it.
        ReceiveInvitation();
        long kicked = 0;
        Room.RoomPlayerKickedOut = key => kicked = key;
        Receive(new sGAME_NOT_ROOM_KICK { leaveUserVexaKey = Me });
        Assert.Equal(("3!", Me), (MemberSummary, kicked));
        Assert.Empty(ChatManager.Instance.GetMessages(CHAT_CONTENT.CLAN)); // the invitation doesn't lead back to the room any more
        // The same invitation is accepted after the kick, so the list was empty because of the
        // removal and not because such messages are refused.
        ReceiveInvitation();
        Assert.Single(ChatManager.Instance.GetMessages(CHAT_CONTENT.CLAN));
    }

    /// <summary>In a match of two, the owner also has to say so.</summary>
    [Fact]
    public void A_watcher_before_a_match_sees_who_is_ready()
    {
        var answer = new sGAME_ANS_JOIN_ROOM_OBSERVER { gameHistory = { roomState = eROOM_STATE.ROOM_STATE_WAIT, playerCount = 2 } };
        (answer.joinInfo[0], answer.joinInfo[1]) = (BuildJoinNotice(Friend, isOwner: true).joinInfo, BuildJoinNotice(Rival).joinInfo);
        Receive(answer);
        Assert.DoesNotContain(Room.Players, static player => player.IsRoomReady);
        // Friend owns the room, and his readiness has to be recorded all the same.
        Receive(new sGAME_NOT_ROOM_READY { readyPlayer = Friend });
        Assert.Equal(Friend, Assert.Single(Room.Players, static player => player.IsRoomReady).userVexaKey);
    }

    [Fact]
    public void A_host_admits_each_invited_guest_once()
    {
        (Friendly.FriendlyMatchState, Friendly.FriendVexaKey) = (eFRIENDLY_MATCH_STATE.REQUEST, Friend);
        // The friend was set as pending before the room existed. Its creation must use him up, so
        // that asking for the pending friend again gives null and he cannot be admitted twice.
        Receive(new sGAME_ANS_ROOM_CREATE { index = 7 });
        Assert.Equal("1!", MemberSummary);
        Assert.Null(Friendly.TakePendingFriend());
    }

    /// <summary>The friend may accept at the moment when the host leaves.</summary>
    [Theory]
    [InlineData(eFRIENDLY_MATCH_STATE.FRIEND_INVITE, eFRIENDLY_MATCH_STATE.REQUEST)]
    [InlineData(eFRIENDLY_MATCH_STATE.NONE, eFRIENDLY_MATCH_STATE.NONE)]
    public void A_friends_late_acceptance_leads_nobody_away(eFRIENDLY_MATCH_STATE oldState, eFRIENDLY_MATCH_STATE newState)
    {
        (Friendly.FriendlyMatchState, Friendly.FriendVexaKey) = (oldState, Friend);
        // Only a host who is still inviting moves on to REQUEST. With NONE, the host has already
        // left, and the acceptance must not start anything.
        Receive(new sGAME_NOT_FRIENDLY_MODE_INVITE_ACCEPT { friendVexakey = Friend, isAccept = true });
        Assert.Equal(newState, Friendly.FriendlyMatchState);
    }

    [Fact]
    public void A_host_without_a_room_waits_for_nobody()
    {
        (Friendly.FriendlyMatchState, Friendly.FriendVexaKey) = (eFRIENDLY_MATCH_STATE.REQUEST, Friend);
        // The answer carries an error instead of a room, so both the state and the pending friend
        // have to be reset, or the host would go on waiting.
        Receive(new sGAME_ANS_ROOM_CREATE { err = (ushort)eNETWORK_ERROR_MSG.NERR_BAD_ROOMSETTING });
        Assert.Equal((eFRIENDLY_MATCH_STATE.NONE, null), (Friendly.FriendlyMatchState, Friendly.TakePendingFriend()));
    }

    /// <summary>Only friends whose grade is known can be invited to switch matches.</summary>
    [Fact]
    public void A_new_friend_list_keeps_grades_and_drops_former_friends()
    {
        FriendManager friends = FriendManager.Instance;
        // The manager outlives a test, and a friend left from elsewhere would break the
        // Assert.Single below.
        friends.Clear();
        foreach (long key in (long[])[Friend, Rival]) friends.SetServerFriendInfo(new FRIEND_INFO { friendVexaKey = key });
        friends.GetFreindNestedClass(Friend).bestGrade = eMATCH_GRADE.SILVER;
        // The new entry carries no grade, so SILVER can only come from the old one. Rival is
        // missing from the list and has to disappear.
        Receive(new sGAME_ANS_COMMUNITY_INFO { friendList = [new FRIEND_INFO { friendVexaKey = Friend }] });
        // The var pattern matches whatever it is given and only names the single entry inside the
        // expression, so the default is never used.
        Assert.Equal((Friend, eMATCH_GRADE.SILVER), Assert.Single(friends.GetFriendDic().Values) is var friend
            ? (friend.friendVexaKey, friend.bestGrade) : default);
    }
}
