using NetMessage;
using Plumefrolic.Server;
using static NetMessage.eCOMMUNITY_FRIEND_LIST_TYPE;

namespace Plumefrolic.Tests;

/// <summary>Two players and the house players: each hears what the other does, and both lists always agree.</summary>
public sealed class FriendTests : ServerTest
{
    TestClient larks = null!, wrens = null!;

    private protected override async Task OnServerStarted() =>
        (larks, wrens) = (await AddCommunityPlayer(1, "Larks"), await AddCommunityPlayer(2, "Wrens"));

    async Task<TestClient> AddCommunityPlayer(long key, string team)
    {
        TestClient player = await AddPlayer(key, team);
        await GetCommunityInfo(player);
        return player;
    }

    static Task<sGAME_ANS_COMMUNITY_INFO> GetCommunityInfo(TestClient player) =>
        player.Ask<sGAME_ANS_COMMUNITY_INFO>(new sGAME_REQ_COMMUNITY_INFO());

    internal static Task<sGAME_ANS_FRIEND_ADD> RequestFriend(TestClient player, string name)
    {
        var request = new sGAME_REQ_FRIEND_ADD();
        request.requestUserID.Put(name);
        return player.Ask<sGAME_ANS_FRIEND_ADD>(request);
    }

    static Task<sGAME_ANS_FRIEND_GIFT> SendGifts(TestClient player, params long[] friends) =>
        player.Ask<sGAME_ANS_FRIEND_GIFT>(new sGAME_REQ_FRIEND_GIFT { giftFriendVexaKeys = [.. friends] });

    async Task MakeFriends()
    {
        Assert.Equal((0, 2L),
            await RequestFriend(larks, "wrens") is var answer ? (answer.err, answer.addedFriendInfo.friendVexaKey) : default);
        Assert.Equal(
            "Larks",
            (await wrens.Receive<sGAME_NOT_FRIEND_UPDATE>(static notice =>
                notice.updateUserInfo.friendVexaKey == 1)).updateUserInfo.teamName.Text());
        var accepted = await wrens.Ask<sGAME_ANS_FRIEND_ACCEPT>(new sGAME_REQ_FRIEND_ACCEPT { friendVexakey = 1 });
        Assert.Equal(1, Assert.Single(accepted.friendAcceptList).friendVexaKey);
        // the news that this player is online may come first
        await larks.Receive<sGAME_NOT_FRIEND_UPDATE>(static notice =>
            notice is { friendListType: FRIEND, updateUserInfo.friendVexaKey: 2 });
    }

    [Fact]
    public async Task Two_players_become_friends_and_part()
    {
        await MakeFriends();
        Assert.Equal((2L, 1),
            (await GetCommunityInfo(larks)).friendList.Single() is var friend ? (friend.friendVexaKey, friend.logOnStatus) : default);
        Assert.Equal((ushort)eNETWORK_ERROR_MSG.NERR_ALREADY_FRIEND, (await RequestFriend(wrens, "Larks")).err);

        await wrens.Ask<sGAME_ANS_FRIEND_DELETE>(new sGAME_REQ_FRIEND_DELETE { friendVexakey = 1 });
        Assert.Equal((FRIEND, 2L), await larks.Receive<sGAME_NOT_FRIEND_DELETE>() is var deletion
            ? (deletion.friendListType, deletion.deleteVexaKey) : default);
        Assert.Empty((await GetCommunityInfo(larks)).friendList);
    }

    [Fact]
    public async Task A_name_with_accents_is_found_however_it_is_typed()
    {
        await AddCommunityPlayer(3, "Übermütig");
        Assert.Equal(3, (await RequestFriend(larks, "übermütig")).addedFriendInfo.friendVexaKey);
    }

    [Fact]
    public async Task A_deleted_account_leaves_its_friends_lists_immediately()
    {
        await MakeFriends();
        await wrens.Ask<sGAME_ANS_ACCOUNT_RESET>(new sGAME_REQ_ACCOUNT_RESET { resetCode = ResetWord.DeletionCode });
        Assert.Equal((FRIEND, 2L), await larks.Receive<sGAME_NOT_FRIEND_DELETE>() is var deletion
            ? (deletion.friendListType, deletion.deleteVexaKey) : default);
    }

    [Fact]
    public async Task A_request_from_a_player_who_started_over_blocks_no_others()
    {
        await RequestFriend(wrens, "Larks");
        await wrens.Ask<sGAME_ANS_ACCOUNT_RESET>(new sGAME_REQ_ACCOUNT_RESET { resetCode = ResetWord.Code });
        Assert.Equal((REQUEST, 2L), await larks.Receive<sGAME_NOT_FRIEND_DELETE>() is var deletion
            ? (deletion.friendListType, deletion.deleteVexaKey) : default);
        var answer = await larks.Ask<sGAME_ANS_FRIEND_ACCEPT>(new sGAME_REQ_FRIEND_ACCEPT { acceptType = 1 });
        Assert.Equal((0, 2), (answer.err, answer.friendAcceptList.Count)); // from house players
        Assert.Equal(2, (await GetCommunityInfo(larks)).friendList.Count);
    }

    [Fact]
    public async Task Requests_from_strangers_do_not_block_a_friend()
    {
        int max = TableRow.Read("FRIEND_RULE_TABLE")[0].Int("receiveMax");
        await SendRequestsFromStrangers(first: 100, max);
        Assert.Equal(0, (await RequestFriend(wrens, "Larks")).err);
        List<FRIEND_INFO> requests = (await GetCommunityInfo(larks)).friendRequestList;
        Assert.Contains(requests, static requester => requester.friendVexaKey == 2);
        Assert.DoesNotContain(requests, static requester => requester.friendVexaKey == 100);
        Assert.True(requests.Count <= max);
    }

    /// <summary>The pest also asks another player. The acquaintance is the friend of a friend.</summary>
    [Fact]
    public async Task Mass_requests_are_dropped_before_single_ones_and_strangers_before_acquaintances()
    {
        await MakeFriends();
        TestClient acquaintance = await AddPlayer(3, "Terns"), honest = await AddPlayer(4, "Finches"), pest = await AddPlayer(5, "Magpies");
        await RequestFriend(acquaintance, "Wrens");
        await wrens.Ask<sGAME_ANS_FRIEND_ACCEPT>(new sGAME_REQ_FRIEND_ACCEPT { friendVexakey = 3 });
        foreach (TestClient sender in (TestClient[])[acquaintance, honest, pest])
        {
            await RequestFriend(sender, "Larks");
            Clock.Advance(TimeSpan.FromSeconds(1));
        }
        await RequestFriend(pest, "Terns");
        await SendRequestsFromStrangers(first: 100, TableRow.Read("FRIEND_RULE_TABLE")[0].Int("receiveMax") - 2);
        long[] requesters = await GetRequesters();
        Assert.Contains(4, requesters);
        Assert.DoesNotContain(5, requesters);
        await SendRequestsFromStrangers(first: 200, 3);
        requesters = await GetRequesters();
        Assert.Contains(3, requesters);
        Assert.DoesNotContain(4, requesters);

        async Task<long[]> GetRequesters() =>
            [.. (await GetCommunityInfo(larks)).friendRequestList.Select(static requester => requester.friendVexaKey)];
    }

    [Fact]
    public async Task Sending_and_cancelling_requests_repeatedly_is_limited()
    {
        ushort error = 0;
        int requestCount = 0;
        for (; error == 0 && requestCount < 100; requestCount++)
        {
            await RequestFriend(wrens, "Larks");
            error = (await wrens.Ask<sGAME_ANS_FRIEND_ONESIDE_DELETE>(new sGAME_REQ_FRIEND_ONESIDE_DELETE { deleteFriendVexaKey = 1 })).err;
            Clock.Advance(TimeSpan.FromSeconds(0.1));
        }
        Assert.Equal((ushort)eNETWORK_ERROR_MSG.NERR_RE_TRY, error);
        // all allowed requests can be taken back at once
        Assert.True(requestCount > TableRow.Read("FRIEND_RULE_TABLE")[0].Int("inviteMax"));
    }

    /// <summary>Strangers who ask nobody else.</summary>
    async Task SendRequestsFromStrangers(int first, int count)
    {
        for (int stranger = first; stranger < first + count; stranger++)
        {
            using TestClient player = await AddPlayer(stranger, $"Gull{stranger}");
            Assert.Equal(0, (await RequestFriend(player, "Larks")).err);
            Clock.Advance(TimeSpan.FromSeconds(1));
        }
    }

    /// <returns>The names of all house players. As long as there is room, they become friends.</returns>
    async Task<string[]> RequestHousePlayers(int count)
    {
        string[] houseNames = [.. HousePlayers.All.Select(static player => player.Name)];
        for (int i = 0; i < count; i++)
        {
            await RequestFriend(larks, houseNames[i]);
            if (i % 5 == 0) await PassTime(larks, seconds: 5);
        }
        await PassTime(larks, seconds: 5);
        return houseNames;
    }

    [Fact]
    public async Task A_house_player_who_had_no_room_accepts_when_there_is_some()
    {
        await RequestHousePlayers(31);
        long waitingKey = Assert.Single((await GetCommunityInfo(larks)).friendOneSideList).friendVexaKey;
        await larks.Ask<sGAME_ANS_FRIEND_MAX_INCREMENT>(new sGAME_REQ_FRIEND_MAX_INCREMENT());
        await PassTime(larks, seconds: 5);
        await larks.Receive<sGAME_NOT_FRIEND_UPDATE>(notice =>
            notice.friendListType == FRIEND && notice.updateUserInfo.friendVexaKey == waitingKey);
    }

    [Fact]
    public async Task A_player_who_started_over_and_has_no_name_yet_takes_no_friends_place()
    {
        await MakeFriends();
        string[] houseNames = await RequestHousePlayers(29);
        sGAME_ANS_COMMUNITY_INFO lists = await GetCommunityInfo(larks);
        Assert.Equal(lists.maxFriendCount, lists.friendList.Count);
        Assert.Equal((ushort)eNETWORK_ERROR_MSG.NERR_FULL_FRIEND, (await RequestFriend(larks, houseNames[29])).err);
        await wrens.Ask<sGAME_ANS_ACCOUNT_RESET>(new sGAME_REQ_ACCOUNT_RESET { resetCode = ResetWord.Code });
        Assert.Equal((FRIEND, 2L), await larks.Receive<sGAME_NOT_FRIEND_DELETE>() is var deletion
            ? (deletion.friendListType, deletion.deleteVexaKey) : default);
        Assert.Equal(lists.maxFriendCount - 1, (await GetCommunityInfo(larks)).friendList.Count);
        Assert.Equal(0, (await RequestFriend(larks, houseNames[29])).err);

        await wrens.NameTeam("Terns");
        await GetCommunityInfo(wrens);
        await larks.Receive<sGAME_NOT_FRIEND_UPDATE>(static notice => notice.friendListType == FRIEND
            && notice.updateUserInfo.teamName.Text() == "Terns");
    }

    [Theory]
    [InlineData("zoë")]
    [InlineData("ZOË")]
    public async Task Names_are_found_regardless_of_letter_case(string typed)
    {
        await AddCommunityPlayer(3, "Zoë");
        Assert.Equal(3, (await RequestFriend(larks, typed)).addedFriendInfo.friendVexaKey);
    }

    [Fact]
    public async Task A_player_who_leaves_after_a_long_visit_was_online_just_now()
    {
        await MakeFriends();
        Clock.Now += TimeSpan.FromHours(3);
        DateTime leaveTime = Clock.Now.UtcDateTime;
        wrens.Dispose();
        FRIEND_INFO friend;
        do await PassTime(larks, seconds: 5);
        while ((friend = (await GetCommunityInfo(larks)).friendList.Single()).logOnStatus != 0);
        Assert.True(friend.lastConnectTime.ToDateTime() >= leaveTime);
    }

    /// <summary>The request may reach the player's game only after the answer.</summary>
    [Fact]
    public async Task Accepting_a_request_as_it_arrives_ends_with_the_news_of_the_friendship()
    {
        for (int i = 0; i < 20; i++)
        {
            Clock.Advance(TimeSpan.FromSeconds(1));
            Task sending = RequestFriend(wrens, "Larks");
            while ((await larks.Ask<sGAME_ANS_FRIEND_ACCEPT>(new sGAME_REQ_FRIEND_ACCEPT { friendVexakey = 2 })).err != 0)
                Clock.Advance(TimeSpan.FromSeconds(1));
            await sending;
            sGAME_NOT_FRIEND_UPDATE notice;
            do notice = await larks.Receive<sGAME_NOT_FRIEND_UPDATE>(static notice => notice.updateUserInfo.friendVexaKey == 2);
            while (notice.friendListType != FRIEND);
            await larks.Ask<sGAME_ANS_FRIEND_DELETE>(new sGAME_REQ_FRIEND_DELETE { friendVexakey = 2 });
            await wrens.Receive<sGAME_NOT_FRIEND_DELETE>();
        }
    }

    [Fact]
    public async Task Potential_friends_see_each_other_come_online()
    {
        await RequestFriend(larks, "Wrens");
        await GetCommunityInfo(wrens);
        Assert.Equal(
            ONESIDE, (await larks.Receive<sGAME_NOT_FRIEND_UPDATE>(static notice => notice.updateUserInfo.friendVexaKey == 2))
            .friendListType);
        await GetCommunityInfo(larks);
        await wrens.Receive<sGAME_NOT_FRIEND_UPDATE>(static notice => notice.updateUserInfo.friendVexaKey == 1); // the request itself
        Assert.Equal(
            REQUEST, (await wrens.Receive<sGAME_NOT_FRIEND_UPDATE>(static notice => notice.updateUserInfo.friendVexaKey == 1))
            .friendListType);
    }

    [Fact]
    public async Task Requesting_a_player_who_already_asked_makes_friends_immediately()
    {
        await RequestFriend(larks, "Wrens");
        Assert.Equal((ushort)eNETWORK_ERROR_MSG.NERR_ALREADY_FRIEND_REQUEST, (await RequestFriend(larks, "Wrens")).err);
        Assert.Equal(0, (await RequestFriend(wrens, "Larks")).err);
        Assert.Single((await GetCommunityInfo(larks)).friendList);
        sGAME_ANS_COMMUNITY_INFO info = await GetCommunityInfo(wrens);
        Assert.Single(info.friendList);
        Assert.Empty(info.friendOneSideList);
    }

    [Fact]
    public async Task A_request_made_while_the_lists_load_appears_in_them()
    {
        const int Lists = 10; // as many as the server accepts in a second
        for (int i = 0; i < 50; i++)
        {
            Clock.Advance(TimeSpan.FromSeconds(4)); // only a limited number of requests may be taken back in a minute
            Task sending = RequestFriend(wrens, "Larks");
            for (int number = 0; number < Lists; number++) await larks.Send(new sGAME_REQ_COMMUNITY_INFO());
            bool isNotified = false;
            for (int answerCount = 0; answerCount < Lists || !isNotified;)
                switch (await larks.ReceiveNext())
                {
                    case sGAME_NOT_FRIEND_UPDATE { updateUserInfo.friendVexaKey: 2 }: isNotified = true; break;
                    case sGAME_ANS_COMMUNITY_INFO lists:
                        answerCount++;
                        Assert.True(!isNotified || lists.friendRequestList.Exists(static friend => friend.friendVexaKey == 2));
                        break;
                }
            await sending;
            await wrens.Ask<sGAME_ANS_FRIEND_ONESIDE_DELETE>(new sGAME_REQ_FRIEND_ONESIDE_DELETE { deleteFriendVexaKey = 1 });
            await larks.Receive<sGAME_NOT_FRIEND_DELETE>();
        }
    }

    static async Task<(long Friend, int Made)> RequestNearbyFriend(TestClient player, string name)
    {
        var request = new sGAME_REQ_FRIEND_BLUETOOTH_ADD();
        request.requestUserID.Put(name);
        var answer = await player.Ask<sGAME_ANS_FRIEND_BLUETOOTH_ADD>(request);
        return answer.err == 0 ? (answer.addedFriendInfo.friendVexaKey, answer.bluetoothFriendCount) : (-1, 0);
    }

    static Task<sGAME_ANS_FRIEND_ADD_REWARD> ClaimNearbyPrize(TestClient player) =>
        player.Ask<sGAME_ANS_FRIEND_ADD_REWARD>(new sGAME_REQ_FRIEND_ADD_REWARD { rewardType = eCOMMUNITY_REWARD_TYPE.BLUETOOTH });

    [Fact]
    public async Task Two_players_on_one_network_become_friends_when_both_have_asked()
    {
        Assert.Equal((0L, 0), await RequestNearbyFriend(larks, "Wrens"));
        await larks.Ask<sGAME_ANS_BLUETOOTH_PAGE_CLEAR>(new sGAME_REQ_BLUETOOTH_PAGE_CLEAR());
        Assert.Equal((0L, 0), await RequestNearbyFriend(wrens, "Larks")); // the other request was taken back
        Assert.NotEqual(0, (await ClaimNearbyPrize(larks)).err);
        Assert.Equal((2L, 1), await RequestNearbyFriend(larks, "Wrens"));
        Assert.Equal((1L, 1), await wrens.Receive<sGAME_NOT_BLUETOOTH_ADD>() is var notice
            ? (notice.addedFriendInfo.friendVexaKey, notice.bluetoothFriendCount) : default);
        Assert.True(Assert.Single((await GetCommunityInfo(wrens)).friendList).isBluetooth);

        Assert.Equal(0, (await ClaimNearbyPrize(larks)).err);
        Assert.Equal(500, Assert.Single((await larks.Receive<sGAME_NOT_FRIEND_ADD_REWARD>()).friendReward).itemCount);
        Assert.NotEqual(0, (await ClaimNearbyPrize(larks)).err);
        await larks.Ask<sGAME_ANS_FRIEND_DELETE>(new sGAME_REQ_FRIEND_DELETE { friendVexakey = 2 });
        await RequestNearbyFriend(larks, "Wrens");
        await RequestNearbyFriend(wrens, "Larks");
        Assert.Equal(1, (await GetCommunityInfo(larks)).bludtoothFriendCount); // becoming friends again doesn't count
    }

    [Theory]
    [InlineData("Nobody at all", eNETWORK_ERROR_MSG.NERR_NOTHING_ID)]
    [InlineData("larks", eNETWORK_ERROR_MSG.NERR_FRIEND_MY_LOGIN_ID)]
    [InlineData("' OR 1=1 --", eNETWORK_ERROR_MSG.NERR_NOTHING_ID)]
    public async Task Some_players_cannot_be_asked(string name, eNETWORK_ERROR_MSG reason) =>
        Assert.Equal((ushort)reason, (await RequestFriend(larks, name)).err);

    [Fact]
    public async Task A_friend_gets_one_gift_a_day_whatever_happens_in_between()
    {
        await MakeFriends();
        Assert.Equal(1, (await SendGifts(larks, 2)).giftCount);
        MAIL_INFO letter = (await wrens.Receive<sGAME_NOT_SEND_MAIL>()).mailInfo;
        Assert.Equal(((ushort)eMAIL_CONTENT_ID.MAIL_CONTENT_FRIEND_GIFT_REWARD, "Larks"), (letter.contentId, letter.subtitle.Text()));
        Assert.Equal(1, (await SendGifts(larks, 2)).giftCount);
        await larks.Ask<sGAME_ANS_FRIEND_DELETE>(new sGAME_REQ_FRIEND_DELETE { friendVexakey = 2 });
        await RequestFriend(larks, "Wrens");
        await RequestFriend(wrens, "Larks");
        Assert.Equal(1, (await SendGifts(larks, 2)).giftCount);
        Assert.Single((await wrens.Ask<sGAME_ANS_OPEN_MAIL>(new sGAME_REQ_OPEN_MAIL())).mailInfo);

        Clock.Now += TimeSpan.FromDays(1);
        Assert.Equal(1, (await SendGifts(larks, 2)).giftCount);
        await wrens.Receive<sGAME_NOT_SEND_MAIL>();
    }

    [Fact]
    public async Task House_players_greet_accept_and_return_gifts()
    {
        Assert.Equal(2, (await GetCommunityInfo(larks)).friendRequestList.Count);
        FRIEND_INFO orla = (await RequestFriend(larks, "orla")).addedFriendInfo;
        Assert.True(HouseKey.IsHouse(orla.friendVexaKey));
        await PassTime(larks, seconds: 5);
        await larks.Receive<sGAME_NOT_FRIEND_UPDATE>(notice => notice.friendListType == FRIEND
            && notice.updateUserInfo.friendVexaKey == orla.friendVexaKey);
        await SendGifts(larks, orla.friendVexaKey);
        await PassTime(larks, seconds: 5);
        Assert.Equal((byte)eITEM_TYPE.FRIENDSHIP_POINT, (await larks.Receive<sGAME_NOT_SEND_MAIL>()).mailInfo.attachType);
    }

    [Fact]
    public async Task More_room_costs_what_the_table_says()
    {
        int gold = (await larks.Login()).gameMoney;
        Assert.Equal(40, (await larks.Ask<sGAME_ANS_FRIEND_MAX_INCREMENT>(new sGAME_REQ_FRIEND_MAX_INCREMENT())).maxFriendCount);
        Assert.Equal(gold - 1500, (await larks.Receive<sGAME_NOT_MONEY_UPDATE>()).moneyCount);
        Assert.Equal((40, gold - 1500), ((await GetCommunityInfo(larks)).maxFriendCount, (await larks.Login()).gameMoney));
        Assert.NotEqual(0, (await larks.Ask<sGAME_ANS_FRIEND_MAX_INCREMENT>(new sGAME_REQ_FRIEND_MAX_INCREMENT())).err);
        Assert.Equal(40, (await GetCommunityInfo(larks)).maxFriendCount);
    }

    [Fact]
    public async Task Starting_over_keeps_friends_and_paid_room()
    {
        await RequestNearbyFriend(larks, "Wrens");
        await RequestNearbyFriend(wrens, "Larks");
        await larks.Receive<sGAME_NOT_BLUETOOTH_ADD>();
        await larks.Ask<sGAME_ANS_FRIEND_MAX_INCREMENT>(new sGAME_REQ_FRIEND_MAX_INCREMENT());
        await larks.Ask<sGAME_ANS_ACCOUNT_RESET>(new sGAME_REQ_ACCOUNT_RESET { resetCode = ResetWord.Code });
        await larks.NameTeam("Terns");
        sGAME_ANS_COMMUNITY_INFO info = await GetCommunityInfo(larks);
        Assert.Equal((40, 1, true), (info.maxFriendCount, info.bludtoothFriendCount, Assert.Single(info.friendList).isBluetooth));
    }
}
