/*
 * Drives the game's network hub frame by frame and checks the order in which messages, callbacks
 * and connection news come out. Requests go through Network.Send and are answered over the
 * loopback connection, while PushBackRcvPacket puts a message straight into the receive queue.
 * Trigger sequences and the information helper sit on top of that queue and change what is handled
 * first. Most expectations are exact lists of recorded events, so an extra, missing or reordered
 * event fails the test. A test that sends requests calls Connect first.
 */
using System.Reflection;
using Engine;
using Interface;
using NetMessage;
using static NetMessage.eSERVER_GAME_ANS;

namespace Plumefrolic.Tests;

public sealed class HubTests : HubTest
{
    static void PushNextPlayer(long player) =>
        Network.PushBackRcvPacket(new sGAME_NOT_GAME_NEXT_PLAYER { nextShotPlayerVexaKey = player }, SESSION_TYPE.MULTI);

    /// <summary>
    /// One step is enough for the scene to hear of the connection. The exact comparison also proves
    /// that nothing from an earlier connection leaks through, and it leaves the list empty for the
    /// test.
    /// </summary>
    void Connect()
    {
        Network.ConnectLoopback();
        Step();
        Assert.Equal(["GAME connected"], TakeEvents());
    }

    [Fact]
    public void A_pushed_notice_reaches_its_handlers_later_as_a_copy()
    {
        var notice = new sGAME_NOT_GAME_NEXT_PLAYER { nextShotPlayerVexaKey = 1 };
        Network.PushBackRcvPacket(notice, SESSION_TYPE.MULTI);
        // Changing the message after the push must not matter: the queue still delivers 1, so a
        // caller may reuse its object.
        notice.nextShotPlayerVexaKey = 2;
        PushNextPlayer(3);
        Assert.Empty(events);
        Step();
        Assert.Equal(["next 1", "next 3"], TakeEvents());
    }

    [Fact]
    public void Messages_pile_up_while_a_scene_loads()
    {
        // A scene that refuses network updates must delay messages, not lose them: three frames
        // pass without an event, and the first frame after enabling delivers the notice.
        scene.Enabled = false;
        PushNextPlayer(1);
        Step(3);
        Assert.Empty(events);
        scene.Enabled = true;
        Step();
        Assert.Equal(["next 1"], TakeEvents());
    }

    [Fact]
    public void A_flood_of_messages_is_handled_together_in_order()
    {
        const int MessageCount = 1000;
        for (int i = 0; i < MessageCount; i++) PushNextPlayer(i);
        // A single frame has to deliver all 1000 notices, so a limit per frame below that number
        // would fail here, as would any change of order.
        Step();
        Assert.Equal(Enumerable.Range(0, MessageCount).Select(static i => $"next {i}"), TakeEvents());
    }

    [Fact]
    public void A_loading_hole_holds_back_everything_but_connection_news()
    {
        Connect();
        Network.HoldUntilHoleStarts();
        PushNextPlayer(1);
        // This is pushed after the player notice but overtakes it, because connection news passes
        // the hold. The player notice has to survive the three frames in the queue.
        Network.PushBackRcvPacket(new sINTERFACE_NOT_CONNECT_SUCCESS { sessionType = SESSION_TYPE.GAME }, SESSION_TYPE.GAME);
        Step(3);
        Assert.Equal(["GAME connected"], TakeEvents());
        Network.ReleaseHold();
        Step();
        Assert.Empty(events); // the release itself counts as a step
        Step();
        Assert.Equal(["next 1"], TakeEvents());
    }

    [Fact]
    public void Requests_get_their_default_answer_a_frame_later()
    {
        Connect();
        Network.Send(new sGAME_REQ_CREATE_CHAR());
        // Sending must not call a handler before it returns; the answer, with its error code of 0,
        // needs a step.
        Assert.Empty(events);
        Step();
        Assert.Equal(["character 0"], TakeEvents());
    }

    /// <summary>The lobby may send a request at the very moment when the connection is there.</summary>
    [Fact]
    public void The_next_server_first_learns_who_connects()
    {
        Connect();
        var answer = new sGAME_ANS_MULTIPLAY_CHANNEL_MOVE { chType = eCHANNEL_TYPE.CLUB_MODE };
        answer.domainName.Put("127.0.0.1");
        Network.PushBackRcvPacket(answer, SESSION_TYPE.GAME);
        // The loop ends in the very frame in which the connection counts as established, so the
        // request below goes out at the earliest moment. If 1000 frames don't suffice, the final
        // comparison fails.
        for (int i = 0; i < 1000 && !Network.IsConnect(SESSION_TYPE.MULTI); i++) Step();
        Network.Send(new sGAME_REQ_CREATE_CHAR());
        Step(5);
        // "known" must precede "character 0": the server has to process the channel entry before
        // it sees any other request on this connection.
        Assert.Equal(["MULTI connected", "known", "character 0"], TakeEvents());
    }

    /// <summary>A scene that is loading hears about its connection later than the server.</summary>
    [Fact]
    public void A_scenes_early_requests_wait_until_the_server_knows_the_connection()
    {
        Connect();
        Network.ConnectServerDNS("", 0, SESSION_TYPE.MULTI);
        // No step has run yet, so the scene hasn't heard of the connection and hasn't sent its
        // channel entry. This request must therefore be kept back until the entry is answered.
        Network.Send(new sGAME_REQ_CREATE_CHAR());
        Step(5);
        Assert.Equal(["MULTI connected", "known", "character 0"], TakeEvents());
    }

    [Fact]
    public void A_list_the_server_could_not_send_keeps_the_known_one()
    {
        FriendManager.Instance.SetServerFriendInfo(new FRIEND_INFO { friendVexaKey = 5 });
        // The answer carries an error and no friends. Treating it as an ordinary empty list would
        // erase friend 5.
        Network.PushBackRcvPacket(new sGAME_ANS_COMMUNITY_INFO { err = (ushort)eNETWORK_ERROR_MSG.NERR_DBPROC }, SESSION_TYPE.GAME);
        Step();
        Assert.Equal(1, FriendManager.Instance.GetFriendCount());
    }

    [Fact]
    public void A_new_friend_list_updates_who_is_playing()
    {
        FriendManager.Instance.SetFriendRoom(5, 1, "", 1); // this game hasn't heard that the round is over
        Network.PushBackRcvPacket(new sGAME_ANS_COMMUNITY_INFO(), SESSION_TYPE.GAME);
        Network.PushBackRcvPacket(new sGAME_NOT_FRIEND_START_MULTI_PLAY { friendVexakey = 6 }, SESSION_TYPE.GAME);
        // Both messages are handled in this one step, in the order pushed: the new list clears the
        // outdated room of friend 5, then the notice marks friend 6 as playing. The other way
        // round, the list could wipe out the fresh news.
        Step();
        Assert.Equal((false, true), (FriendManager.Instance.IsRoomFriend(5), FriendManager.Instance.IsRoomFriend(6)));
    }

    [Fact]
    public void A_friend_who_comes_or_goes_keeps_his_grade()
    {
        FriendManager friends = FriendManager.Instance;
        friends.SetServerFriendInfo(new FRIEND_INFO { friendVexaKey = 5 });
        // The grade is set on the stored friend only. The update below doesn't mention it, so
        // replacing the whole entry with the received one would lose it, while logOnStatus has to
        // change to 1.
        friends.GetFreindNestedClass(5).matchGrade = eMATCH_GRADE.GOLD;
        Network.PushBackRcvPacket(new sGAME_NOT_FRIEND_UPDATE
        {
            friendListType = eCOMMUNITY_FRIEND_LIST_TYPE.FRIEND, updateUserInfo = new FRIEND_INFO { friendVexaKey = 5, logOnStatus = 1 },
        }, SESSION_TYPE.GAME);
        Step();
        Assert.Equal((1, eMATCH_GRADE.GOLD), (friends.GetFreindNestedClass(5).logOnStatus, friends.GetFreindNestedClass(5).matchGrade));
    }

    [Fact]
    public void A_friend_who_comes_online_as_he_is_removed_stays_out_of_the_list()
    {
        Connect();
        FriendManager.Instance.SetServerFriendInfo(new FRIEND_INFO { friendVexaKey = 5 });
        // The sequence waits for the deletion, which therefore overtakes the player notice queued
        // before it. The friend's update lies between the two in the queue; applied after the
        // deletion, it could bring friend 5 back.
        using (TriggerSequenceHandle sequence = Network.mSeqProcess.BeginTriggerSequence()!)
            sequence.PushBackTrigger(GAME_ANS_FRIEND_DELETE, () => events.Add("gone"));
        PushNextPlayer(1);
        Network.PushBackRcvPacket(new sGAME_NOT_FRIEND_UPDATE
        {
            friendListType = eCOMMUNITY_FRIEND_LIST_TYPE.FRIEND, updateUserInfo = new FRIEND_INFO { friendVexaKey = 5, logOnStatus = 1 },
        }, SESSION_TYPE.GAME);
        Network.PushBackRcvPacket(new sGAME_ANS_FRIEND_DELETE { friendVexakey = 5 }, SESSION_TYPE.GAME);
        Step(2);
        Assert.Equal(["gone", "next 1"], TakeEvents()); // other messages wait as before
        Assert.Equal(0, FriendManager.Instance.GetFriendCount());
    }

    [Fact]
    public void A_request_to_a_friend_who_is_just_leaving_stays_pending()
    {
        var friend = new FRIEND_INFO { friendVexaKey = 5 };
        FriendManager.Instance.SetServerFriendInfo(friend);
        Network.PushBackRcvPacket(new sGAME_ANS_FRIEND_ADD { addedFriendInfo = friend }, SESSION_TYPE.GAME);
        // The notice removes him from the friends but must leave the request that the answer
        // before it has just recorded, hence 0 friends and 1 request.
        Network.PushBackRcvPacket(new sGAME_NOT_FRIEND_DELETE { friendListType = eCOMMUNITY_FRIEND_LIST_TYPE.FRIEND, deleteVexaKey = 5 },
            SESSION_TYPE.GAME);
        Step();
        Assert.Equal((0, 1), (FriendManager.Instance.GetFriendCount(), FriendManager.Instance.GetInviteRequestCount()));
    }

    [Fact]
    public void Requests_left_unanswered_by_a_broken_connection_are_repeated()
    {
        Connect();
        Network.Send(new sGAME_REQ_SHOP_INFO());
        Network.DisconnetServer();
        Connect();
        // The first request never got its answer. If the hub still regarded it as under way after
        // the reconnection, it would swallow this identical one and no "shop 0" would come.
        Network.Send(new sGAME_REQ_SHOP_INFO());
        Step();
        Assert.Equal(["shop 0"], TakeEvents());
    }

    [Fact]
    public void Steps_run_in_the_order_of_their_answers_and_the_next_sequence_waits()
    {
        Connect();
        using (TriggerSequenceHandle first = Network.mSeqProcess.BeginTriggerSequence()!)
        {
            // Only one sequence can be under construction: until the handle is disposed, a second
            // Begin returns null.
            Assert.Null(Network.mSeqProcess.BeginTriggerSequence());
            first.PushBackTrigger(GAME_ANS_CREATE_CHAR, () => events.Add("slow"), delay: 0.5f);
            first.PushBackTrigger(GAME_ANS_SHOP_INFO, () => events.Add("quick"));
        }
        using (TriggerSequenceHandle second = Network.mSeqProcess.BeginTriggerSequence()!)
            second.PushBackTrigger(GAME_ANS_EQUIP_GEAR, () => events.Add("second"));
        // The requests go out in the reverse order of the steps that await them. The answer for
        // the second sequence is requested first and still has to wait until the first sequence is
        // finished.
        Network.Send(new sGAME_REQ_EQUIP_GEAR());
        Network.Send(new sGAME_REQ_SHOP_INFO());
        Network.Send(new sGAME_REQ_CREATE_CHAR());

        // Four frames last about 0.13 s, less than the delay of 0.5 s, so "slow" is still missing
        // although its answer has arrived. The next 20 frames add about 0.67 s, which lets it run
        // and then frees the second sequence.
        Step(4);
        Assert.Equal(["shop 0", "quick", "character 0"], TakeEvents());
        Step(20);
        Assert.Equal(["slow", "second"], TakeEvents());
    }

    [Fact]
    public void Known_information_completes_a_chain_inside_the_call()
    {
        Connect();
        // These first requests make both pieces of information known, which the chain below relies
        // on.
        Network.Send(new sGAME_REQ_SHOP_INFO());
        Network.Send(new sGAME_REQ_SPEND_INFO());
        Step();
        TakeEvents();

        using TriggerSequenceHandle chain = Network.mSeqProcess.BeginTriggerSequence()!;
        chain.PushBackTrigger(GAME_ANS_SHOP_INFO, () => Network.Send(new sGAME_REQ_SPEND_INFO()), delay: 5f);
        chain.PushBackTrigger(GAME_ANS_SPEND_INFO, () => events.Add("done"));
        // No step follows, yet the chain completes: the known shop information fires the first
        // trigger at once, without its delay of 5 s, and that trigger's request is known as well.
        // The scene's handler isn't called again, so "shop 0" is absent.
        Network.Send(new sGAME_REQ_SHOP_INFO());
        Assert.Equal(["done"], TakeEvents());

        // Once the knowledge is dropped, the same request travels to the server again and the
        // scene gets a new answer.
        Network.ForgetInformation();
        Network.Send(new sGAME_REQ_SHOP_INFO());
        Step();
        Assert.Equal(["shop 0"], TakeEvents());
    }

    [Fact]
    public void Known_information_is_there_even_while_another_answer_is_awaited()
    {
        Connect();
        Network.Send(new sGAME_REQ_SHOP_INFO());
        Step();
        TakeEvents();
        using (TriggerSequenceHandle frontSequence = Network.mSeqProcess.BeginTriggerSequence()!)
            frontSequence.PushBackTrigger(GAME_ANS_CREATE_CHAR, () => events.Add("made"));
        // Shop information is already known, so this callback needn't queue behind the sequence
        // that still awaits a character. Otherwise "open" would come last.
        Network.networkInfoHelper.RequestInfos([eSERVER_GAME_REQ.GAME_REQ_SHOP_INFO], () => events.Add("open"));
        Network.Send(new sGAME_REQ_CREATE_CHAR());
        Step(2);
        Assert.Equal(["open", "character 0", "made"], TakeEvents());
    }

    /// <summary>On a new day, a menu may automatically send the same request as another menu that the player has just opened.</summary>
    [Theory]
    [InlineData(eSERVER_GAME_REQ.GAME_REQ_CREATE_CHAR, eSERVER_GAME_REQ.GAME_REQ_SPEND_INFO)]
    [InlineData(eSERVER_GAME_REQ.GAME_REQ_GEARS_INFO, eSERVER_GAME_REQ.GAME_REQ_SPEND_INFO)]
    [InlineData(eSERVER_GAME_REQ.GAME_REQ_SPEND_INFO, eSERVER_GAME_REQ.GAME_REQ_CREATE_CHAR)]
    public void Two_identical_simultaneous_requests_both_get_the_answer(params eSERVER_GAME_REQ[] requests)
    {
        Connect();
        // In the first two cases, spending information is known beforehand and only the first item
        // needs an answer. In the third, nothing is known and both items have to be fetched.
        if (requests[0] != eSERVER_GAME_REQ.GAME_REQ_SPEND_INFO) Network.Send(new sGAME_REQ_SPEND_INFO());
        Step();
        TakeEvents();
        Network.networkInfoHelper.RequestInfos(requests, () => events.Add("first"));
        Network.networkInfoHelper.RequestInfos(requests, () => events.Add("second"));
        Step(10);
        // Answers such as "character 0" are filtered out, because only the two callbacks matter:
        // each runs once, in the order of the calls. IsWait then shows that no sequence is left
        // hanging.
        Assert.Equal(["first", "second"], TakeEvents().Where(static entry => entry is "first" or "second"));
        Assert.False(Network.mSeqProcess.IsWait);
    }

    [Fact]
    public void A_request_for_several_things_continues_once_all_are_known_in_any_order()
    {
        Connect();
        // Sent first, this is answered before the shop information although the list below names
        // it second. A helper that waited for the answers strictly in list order would never
        // continue.
        Network.Send(new sGAME_REQ_SPEND_INFO());
        Network.networkInfoHelper.RequestInfos([eSERVER_GAME_REQ.GAME_REQ_SHOP_INFO, eSERVER_GAME_REQ.GAME_REQ_SPEND_INFO],
            () => events.Add("all known"));
        Step(5);
        Assert.Equal(["shop 0", "all known"], TakeEvents());
        Assert.False(Network.mSeqProcess.IsWait);
    }

    [Fact]
    public void A_group_of_information_comes_before_everything_else()
    {
        Connect();
        PushNextPlayer(1);
        CNetworkInfoHelper helper = Network.networkInfoHelper;
        eSERVER_GAME_REQ[] secondGroup = [eSERVER_GAME_REQ.GAME_REQ_SHOP_INFO, eSERVER_GAME_REQ.GAME_REQ_GEARS_INFO];
        // Each group is requested from within the callback of the one before. The second already
        // knows the shop information and only lacks the gears; the innermost request finds
        // everything known. The player notice, queued before them all, has to wait until this
        // whole nest is done.
        helper.RequestInfosSingle([eSERVER_GAME_REQ.GAME_REQ_SHOP_INFO, eSERVER_GAME_REQ.GAME_REQ_SPEND_INFO],
            () => helper.RequestInfosSingle(secondGroup, () => helper.RequestInfos(secondGroup, () => events.Add("all known"))));
        Step();
        Assert.Equal(["shop 0"], TakeEvents());
        Step();
        Assert.Equal(["all known", "next 1"], TakeEvents());
    }

    [Fact]
    public void An_error_ends_the_front_sequence()
    {
        Connect();
        var failure = new PacketErrorTrigger(() => events.Add("failed"));
        using (TriggerSequenceHandle sequence = Network.mSeqProcess.BeginTriggerSequence(failure)!)
        {
            sequence.PushWaitTrigger(GAME_ANS_SHOP_INFO);
            sequence.PushBackTrigger(GAME_ANS_CREATE_CHAR, () => events.Add("never"));
        }
        // The error ends the sequence, and its failure callback runs before the scene sees the
        // message. The next trigger is discarded with the sequence, so the character answer
        // arrives as an ordinary message and "never" stays unrecorded.
        Network.PushBackRcvPacket(new sGAME_ANS_SHOP_INFO { err = 14 }, SESSION_TYPE.GAME);
        Network.PushBackRcvPacket(new sGAME_ANS_CREATE_CHAR(), SESSION_TYPE.GAME);
        Step(2);
        Assert.Equal(["failed", "shop 14", "character 0"], TakeEvents());
        Assert.Equal(((MessageId)GAME_ANS_SHOP_INFO, (ushort)14), (failure.ErrorPacketID, failure.ErrorCode));
    }

    /// <summary>Each answer belongs to one request, no matter who else has sent the same one.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_error_does_not_answer_the_next_identical_request(bool isAlreadySent)
    {
        Connect();
        CNetworkInfoHelper helper = Network.networkInfoHelper;
        // The same request is made either while the sequence is still waiting or from its failure
        // callback. In both cases, the pushed error belongs to the sequence, not to this request.
        Action requestInfo = () => helper.RequestInfos([eSERVER_GAME_REQ.GAME_REQ_SPEND_INFO], () => events.Add("known"));
        using (TriggerSequenceHandle sequence =
            Network.mSeqProcess.BeginTriggerSequence(new PacketErrorTrigger(isAlreadySent ? null : requestInfo))!)
            sequence.PushWaitTrigger(GAME_ANS_SPEND_INFO);
        if (isAlreadySent) requestInfo();
        Network.PushBackRcvPacket(new sGAME_ANS_SPEND_INFO { err = 14 }, SESSION_TYPE.GAME);
        // These two calls process the error without running a full step. An empty list here means
        // that the error wasn't mistaken for the helper's answer; the real one follows in the next
        // steps.
        Network.UpdateNetwork();
        Network.mSeqProcess.ProcessTrigger();
        Assert.Empty(events);
        Step(2);
        Assert.Equal(["known"], TakeEvents());
    }

    [Fact]
    public void A_request_without_a_connection_ends_the_wait()
    {
        Connect();
        using (TriggerSequenceHandle sequence = Network.mSeqProcess.BeginTriggerSequence()!)
            sequence.PushBackTrigger(GAME_ANS_CREATE_CHAR, () => events.Add("never"));
        Network.DisconnetServer();
        // Sending without a connection closes the session, reports the number of the failed
        // request to the scene and ends the sequence that would otherwise wait forever. The player
        // notice pushed afterwards isn't delivered either.
        Network.Send(new sGAME_REQ_CREATE_CHAR());
        PushNextPlayer(1);
        Step(2);
        Assert.Equal([$"GAME closed {(int)eSERVER_GAME_REQ.GAME_REQ_CREATE_CHAR}"], TakeEvents());
        Assert.False(Network.mSeqProcess.IsWait);
    }

    /// <summary>A handler with another name would never be called.</summary>
    [Fact]
    public void Every_handler_is_named_after_its_message()
    {
        // The set ignores case, so OnGameAnsShopInfo is found as OnGAMEANSSHOPINFO. This accepts
        // the name of any answer or notice, whether or not it fits the parameter.
        var handlerNames = Enum.GetNames<eSERVER_GAME_ANS>().Concat(Enum.GetNames<eSERVER_GAME_NOT>())
            .Select(static name => "On" + name.Replace("_", "")).ToHashSet(StringComparer.OrdinalIgnoreCase);
        foreach (Type type in typeof(CNetwork).Assembly.GetTypes()
            .Where(static type => type == typeof(CNetwork) || type.IsSubclassOf(typeof(SceneBase))))
            Assert.All(type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(static method => method.Name.StartsWith("OnGame") && method.GetParameters() is [{ ParameterType: var record }]
                    && record.IsSubclassOf(typeof(AsyncSocketClass))).Select(static method => method.Name),
                    name => Assert.Contains(name, handlerNames));
    }

    [Fact]
    public void A_guide_continues_even_if_the_server_could_not_save_its_step()
    {
        Connect();
        MemorySteps.SendFlag(3, () => events.Add("goes on"));
        // The callback must run despite the error in this answer, or the player would be stuck in
        // the guide.
        Network.PushBackRcvPacket(new sGAME_ANS_TUTORIAL_STEP_COMPLETE { err = (ushort)eNETWORK_ERROR_MSG.NERR_DBPROC }, SESSION_TYPE.GAME);
        Step();
        Assert.Equal(["goes on"], TakeEvents());
    }

    [Fact]
    public void A_faulty_handler_or_message_does_not_stop_the_others()
    {
        // Set before the two failures that this test provokes: a handler that throws and a message
        // made of raw bytes. The third message shows that the same step carries on after both.
        Log.Strict = false;
        Network.PushBackRcvPacket(new sGAME_NOT_GAME_SHOT_TIMEOVER(), SESSION_TYPE.MULTI);
        Network.PushBackRcvPacket(new CPacketWrapper(GAME_ANS_MISSION_DAILY_INFO, SESSION_TYPE.GAME, [1, 0, 0, 255, 255, 255, 255]));
        PushNextPlayer(1);
        Step();
        Assert.Equal(["next 1"], TakeEvents());
    }
}
