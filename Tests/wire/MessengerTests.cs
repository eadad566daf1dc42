/*
 * Runs the game's chat against a real server, or against a bare TCP listener where the order of
 * the first packets matters. The game's side consists of singletons (ChatManager, Q4Messenger,
 * WebManager) that advance only while Loop.Step runs, so tests wait with WaitUntil instead of
 * sleeping. EnterChat signs a TestClient in and gives its identity to the game. A TestChatClient
 * then plays another player, or a second device of the same player, whose arrival pushes the game
 * off the chat.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using Engine;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>The game's side of the chat, with a real server that starts and stops.</summary>
public sealed class MessengerTests : WorldTest
{
    readonly string folder = Directory.CreateTempSubdirectory("plumefrolic-server-").FullName;

    static ChatManager Chat => ChatManager.Instance;

    /// <summary>
    /// The tests close their servers before this runs, so the database is no longer in use when its
    /// folder goes.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The path is the same for each start within a test, so a restarted server still knows its
    /// players.
    /// </summary>
    Task<GameServer> StartServer(ServerAddress address) => GameServer.Start(address, Path.Combine(folder, "players.db"));

    static void WaitUntil(Func<bool> condition)
    {
        var watch = Stopwatch.StartNew();
        // Each round moves the game 0.05 s ahead but sleeps only about a millisecond, so long
        // delays in the game pass quickly. The limit of 30 s is real time and turns a condition
        // that never comes true into a failure.
        for (; !condition(); Loop.Step(0.05f))
        {
            Assert.True(watch.Elapsed < TimeSpan.FromSeconds(30));
            Thread.Sleep(1);
        }
    }

    static async Task<TestChatClient> JoinAsWrens(GameServer server, TestClient player, int channel)
    {
        // Login and team name come first, because the chat client needs the player's keys. The
        // caller owns and disposes the result.
        await player.Login();
        await player.NameTeam("Wrens");
        var chatClient = new TestChatClient(server.WebUrl, player.Key, player.SecurityKey);
        await chatClient.Connect(channel);
        return chatClient;
    }

    [Fact]
    public async Task A_game_rejoins_the_chat_after_its_server_was_gone()
    {
        GameServer server = await StartServer(ServerAddress.Local);
        try
        {
            using TestClient player = await EnterChat(server);
            SendLine("Here.");
            Assert.Null(Chat.InviteToRoom(eCHAT_TYPE.FRIENDLY_MATCH, CHAT_CONTENT.CHANNEL, "Who plays?"));
            WaitUntil(static () => FindInvitation() is not null);
            ChatMessage? invitation = FindInvitation();

            await server.DisposeAsync();
            // Holding both ports without listening keeps other programs from taking them and makes
            // the game's attempts to reconnect fail. They are released at the end of the block,
            // just before the new server needs them.
            using (LocalPorts.Reserve(server.Address.Web.Port))
            using (LocalPorts.Reserve(server.Address.Games.Port))
            {
                WaitUntil(static () => !Q4Messenger.Instance.IsOnline);
                // While offline, sending returns the key of an error text; null would mean
                // success.
                Assert.Equal("CHAT_INSTANT_MSG01", Chat.SendUserChat(eCHAT_TYPE.TEXT, "Lost?", CHAT_CONTENT.CHANNEL, friend: 0));
            }
            server = await StartServer(new ServerAddress(server.Address.Web, server.Address.Games));
            WaitUntil(static () => Q4Messenger.Instance.IsOnline);
            SendLine("Back.");
            // The restarted server has to receive the open invitation again, so a different
            // message object must replace the one remembered above.
            WaitUntil(() => FindInvitation() is { } repeated && repeated != invitation);

            using var otherDevice = new TestChatClient(server.WebUrl, player.Key, player.SecurityKey);
            await otherDevice.Connect(1);
            WaitUntil(static () => !Q4Messenger.Instance.IsOnline);
            // 2000 rounds are 100 s of game time, enough to reveal an automatic attempt to take
            // the place back.
            for (int i = 0; i < 2000; i++) Loop.Step(0.05f);
            Assert.False(Q4Messenger.Instance.IsOnline); // two games must not disconnect each other forever
            Chat.EndInvitation(); // nobody receives this
            // This line is refused, but the attempt itself makes the game reconnect. The
            // invitation ended in the meantime must not be repeated then.
            Assert.NotNull(Chat.SendUserChat(eCHAT_TYPE.TEXT, "Here again.", CHAT_CONTENT.CHANNEL, friend: 0));
            WaitUntil(static () => Q4Messenger.Instance.IsOnline); // a player who wants to talk is connected again
            Assert.Null(FindInvitation());
        }
        finally
        {
            // The variable is assigned anew at the restart, which an await using declaration
            // doesn't allow, so this closes whichever server is current.
            await server.DisposeAsync();
        }

        // SingleOrDefault throws if there are two invitations, so a repetition that leaves the old
        // line in place fails, too.
        static ChatMessage? FindInvitation() => Chat.GetMessages(CHAT_CONTENT.CHANNEL).SingleOrDefault(static line => line.IsInvitation);
    }

    static async Task<TestClient> EnterChat(GameServer server)
    {
        var player = new TestClient(server.WebUrl);
        await player.Login();
        await player.NameTeam("Larks");
        // The game takes over the identity of the test client before it asks for the chat's
        // address, since it logs in to the chat with these keys.
        LoginData.Instance.SetID(player.Key, [], "token");
        (LoginData.Instance.securityKey, LoginData.Instance.teamName) = (player.SecurityKey, "Larks");
        WebDefine.InitAutoURL($"{server.WebUrl}");
        WebManager.Instance.GAME_REQ_CHAT_SERVER_INFO();
        WaitUntil(static () => Q4Messenger.Instance.IsOnline);
        return player;
    }

    static async Task FoundClan(TestClient player)
    {
        var clan = new CLUB_MAIN_INFO { outsideMark = 11001, insideMark = 12001 };
        clan.clubName.Put("Kettles");
        long clanId = (await player.Ask<sGAME_ANS_CLUB_CREATE>(new sGAME_REQ_CLUB_CREATE { clubMainInfo = clan })).clubUniqueID;
        // The game is told the id that the server has just assigned, so that both sides agree on
        // the clan and its master.
        Q4.ClanManager.Instance.InitClan(clanId, [new CLUB_MEMBER { vexaKey = player.Key, position = (byte)eCLUB_POSITION.MASTER }]);
    }

    [Fact]
    public async Task Clan_lines_sent_while_the_chat_was_offline_are_read_later()
    {
        await using GameServer server = await StartServer(ServerAddress.Local);
        using TestClient player = await EnterChat(server);
        await FoundClan(player);

        using var otherDevice = new TestChatClient(server.WebUrl, player.Key, player.SecurityKey);
        await otherDevice.Connect(1);
        // The second device has displaced the game, which therefore can't receive the next lines
        // live and has to load them.
        WaitUntil(static () => !Q4Messenger.Instance.IsOnline);
        await SendClanLine("Before.");
        Chat.CheckClanLogDownload(); // the player opens the chat
        WaitUntil(static () => Chat.GetMessages(CHAT_CONTENT.CLAN).Exists(static line => line.msg_text == "Before."));
        await SendClanLine("Meanwhile.");
        Q4Messenger.Instance.Reconnect();
        WaitUntil(static () => Chat.GetMessages(CHAT_CONTENT.CLAN).Exists(static line => line.msg_text == "Meanwhile."));

        async Task SendClanLine(string text)
        {
            await otherDevice.Send(new ChatFrameWriter().Begin(ChatPacket.PACKET_ID_USER_GUILD_CHAT_V2_REQ)
                .Int(1).Long(0).Long(0).Text(TestChatClient.BuildLine(text)));
            // Waiting for the reply ensures that the server has dealt with the line before the
            // game looks for it.
            await otherDevice.Receive(ChatPacket.PACKET_ID_USER_GUILD_CHAT_RES);
        }
    }

    [Fact]
    public async Task Closing_the_game_withdraws_the_players_invitations()
    {
        await using GameServer server = await StartServer(ServerAddress.Local);
        using TestClient player = await EnterChat(server), other = new(server.WebUrl, player: 2);
        using TestChatClient listener = await JoinAsWrens(server, other, Q4Messenger.Instance.ChattingGroupNum);
        Assert.Null(Chat.InviteToRoom(eCHAT_TYPE.FRIENDLY_MATCH, CHAT_CONTENT.CHANNEL, "Who plays?"));
        // Nothing steps the loop after this, so the withdrawal has to leave as part of quitting.
        Loop.Quit();
        // Lines without a state keep the previous value, and other states are read past until the
        // cancellation arrives.
        string? state = null;
        while (state != "CANCELLED") state = (string?)(await listener.ReceiveLine())["friendly_state"] ?? state;
    }

    [Fact]
    public async Task A_player_who_rejoins_the_chat_sees_only_open_invitations()
    {
        await using GameServer server = await StartServer(ServerAddress.Local);
        using TestClient player = await EnterChat(server), other = new(server.WebUrl, player: 2);
        using TestChatClient host = await JoinAsWrens(server, other, Q4Messenger.Instance.ChattingGroupNum);
        await SendInvitation(eCHAT_TYPE.FRIENDLY_MATCH, "INVITE");
        await SendInvitation(eCHAT_TYPE.MULTI_FRIENDLY_MATCH, "INVITE");
        WaitUntil(static () => GetInvitationTypes().Length == 2);

        using var otherDevice = new TestChatClient(server.WebUrl, player.Key, player.SecurityKey);
        await otherDevice.Connect(1);
        WaitUntil(static () => !Q4Messenger.Instance.IsOnline);
        // The game is offline at this moment and misses the cancellation. After rejoining, it has
        // to drop this invitation and keep the other one.
        await SendInvitation(eCHAT_TYPE.FRIENDLY_MATCH, "CANCELLED");
        Q4Messenger.Instance.Reconnect();
        WaitUntil(static () => Q4Messenger.Instance.IsOnline);
        WaitUntil(static () => GetInvitationTypes() is [eCHAT_TYPE.MULTI_FRIENDLY_MATCH]);

        static eCHAT_TYPE[] GetInvitationTypes() =>
            [.. Chat.GetMessages(CHAT_CONTENT.CHANNEL).Where(static line => line.IsInvitation).Select(static line => line.ChatType)];

        async Task SendInvitation(eCHAT_TYPE kind, string state)
        {
            JsonObject line = TestChatClient.BuildLine("", kind);
            (line["friendly_state"], line["other_uid"]) = (state, "0");
            Assert.True(await host.Say(line.ToJsonString()));
        }
    }

    [Fact]
    public async Task A_place_in_a_full_room_is_not_awaited()
    {
        await using GameServer server = await StartServer(ServerAddress.Local);
        using TestClient player = await EnterChat(server), other = new(server.WebUrl, player: 2);
        using TestChatClient guest = await JoinAsWrens(server, other, Q4Messenger.Instance.ChattingGroupNum);
        // Fills the room to its limit: with a maximum of 4, players 1 to 4 are added and nobody
        // else fits.
        for (int key = 1; key <= FriendlyMatchManager.Instance.RoomSettingUserMax; key++)
            RoomManager.Instance.AddPlayer(new NetPlayer { userVexaKey = key });
        Assert.Null(Chat.InviteToRoom(eCHAT_TYPE.MULTI_FRIENDLY_MATCH, CHAT_CONTENT.CHANNEL, "Who plays?"));
        WaitUntil(HasInvitation);
        // The guest accepts by naming the host's key. As there is no place left, the invitation
        // has to disappear rather than wait for him.
        JsonObject acceptance = TestChatClient.BuildLine("", eCHAT_TYPE.MULTI_FRIENDLY_MATCH);
        (acceptance["friendly_state"], acceptance["other_uid"]) = ("ACCEPT", $"{player.Key}");
        Assert.True(await guest.Say(acceptance.ToJsonString()));
        WaitUntil(static () => !HasInvitation());

        static bool HasInvitation() => Chat.GetMessages(CHAT_CONTENT.CHANNEL).Exists(static line => line.IsInvitation);
    }

    [Fact]
    public async Task A_whisper_survives_another_failed_request()
    {
        await using GameServer server = await StartServer(ServerAddress.Local);
        using TestClient player = await EnterChat(server), other = new(server.WebUrl, player: 2);
        using TestChatClient friend = await JoinAsWrens(server, other, 1);
        Assert.True(await friend.Whisper(player.Key, "Are you there?"));
        WaitUntil(static () => Chat.FriendNewMsgList.Count > 0);
        // The first notice has to be cleared, or the last wait would be satisfied at once without
        // any answer from the server.
        Chat.ClearUnread(other.Key);
        WebManager.Instance.ADDPackectProcess(new WebPacketProtocolClient("") { Server = "http://127.0.0.1:1/", bShowErrWnd = false });
        WebManager.Instance.GAME_REQ_CHAT_SHOW_WHISPER_LASTCOUNT(); // queued behind it, and therefore dropped
        WaitUntil(static () => Chat.FriendNewMsgList.Count > 0);
    }

    [Fact]
    public async Task Clan_lines_are_loaded_even_if_the_first_request_fails()
    {
        await using GameServer server = await StartServer(ServerAddress.Local);
        using TestClient player = await EnterChat(server);
        await FoundClan(player);
        Assert.Null(Chat.SendUserChat(eCHAT_TYPE.TEXT, "Before.", CHAT_CONTENT.CLAN, friend: 0));
        WaitUntil(HasLine);
        // Emptying the local list means that only a new download can bring the line back. The
        // request before it in the queue fails, so the chat has to ask again by itself.
        Chat.GetMessages(CHAT_CONTENT.CLAN).Clear();
        WebManager.Instance.ADDPackectProcess(new WebPacketProtocolClient("") { Server = "http://127.0.0.1:1/", bShowErrWnd = false });
        Chat.RequestClanMessages(); // queued behind it, and therefore dropped
        WaitUntil(HasLine);

        static bool HasLine() => Chat.GetMessages(CHAT_CONTENT.CLAN).Exists(static line => line.msg_text == "Before.");
    }

    [Fact]
    public async Task The_chat_connects_unopened_even_if_the_first_request_for_its_address_fails()
    {
        await using GameServer server = await StartServer(ServerAddress.Local);
        using TestClient player = await EnterChat(server);
        Q4Messenger.Instance.Disconnect();
        bool hasFailed = false;
        WebManager.Instance.ADDPackectProcess(
            new WebPacketProtocolClient("") { Server = "http://127.0.0.1:1/", bShowErrWnd = false, onErrCallback = _ => hasFailed = true });
        WebManager.Instance.GAME_REQ_CHAT_SERVER_INFO(); // queued behind it, and therefore dropped
        // Only after the failure is it certain that the queued request for the address was
        // dropped.
        WaitUntil(() => hasFailed);
        // These 400 rounds are 20 s of game time. The connection made afterwards must bring the
        // chat online without anyone opening it.
        for (int i = 0; i < 400; i++) Loop.Step(0.05f); // the game's own connection is broken for longer
        CNetwork.Instance.ConnectLoopback();
        WaitUntil(static () => Q4Messenger.Instance.IsOnline);
        CNetwork.Instance.DisconnetServer();
    }

    [Fact]
    public async Task Choosing_the_public_chat_while_it_connects_takes_effect()
    {
        await using GameServer server = await StartServer(ServerAddress.Local);
        using TestClient player = await EnterChat(server);
        Q4Messenger.Instance.Disconnect();
        WebManager.Instance.GAME_REQ_CHAT_SERVER_INFO();
        WaitUntil(static () => Q4Messenger.Instance.LoginKey != 0);
        Loop.Step(0.05f); // the login is on its way
        // The choice falls between the login and its answer, when there is no channel to leave
        // yet. It must still be in force once the chat is online, in group 1.
        Chat.GlobalChannel = true;
        Chat.LeaveMismatchedChannel();
        WaitUntil(static () => Q4Messenger.Instance is { IsOnline: true, ChattingGroupNum: 1 });
    }

    [Fact]
    public async Task The_player_identifies_himself_first_whatever_happens_while_the_chat_connects()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        using TcpClient game = Connect(server);
        // Reading blocks, so it happens on another thread while this one keeps sending clan
        // changes. None of them may overtake the login.
        Task<ChatPacket> firstPacket = Task.Run(() => ReadPacketId(game));
        // as if the server had just sent the clan
        for (; !firstPacket.IsCompleted; Thread.Sleep(1)) Q4Messenger.Instance.SendChangeGuild(0);
        Assert.Equal(ChatPacket.PACKET_ID_LOGIN_V2_REQ, await firstPacket);
        Q4Messenger.Instance.Disconnect();
    }

    /// <summary>Otherwise, the chat would never learn that a player has joined a clan at this very moment.</summary>
    [Fact]
    public void What_happens_while_the_chat_connects_reaches_it()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        // The outcome depends on timing, so the connection is repeated 100 times. The clan change
        // must neither get lost nor precede the login; the tuple reads its packets from left to
        // right.
        for (int visit = 0; visit < 100; visit++)
        {
            using TcpClient game = Connect(server);
            Q4Messenger.Instance.SendChangeGuild(1);
            Assert.Equal((ChatPacket.PACKET_ID_LOGIN_V2_REQ, ChatPacket.PACKET_ID_GUILD_NUM_CHANGE_REQ),
                (ReadPacketId(game), ReadPacketId(game)));
            Q4Messenger.Instance.Disconnect();
        }
    }

    static TcpClient Connect(TcpListener server)
    {
        // The listener must be started before its endpoint is read, because port 0 is replaced by
        // a real one only then. Starting it again on later visits has no effect.
        server.Start();
        Q4Messenger.Instance.SetServerInfo(
            new ServerInfo { serverIP = $"{IPAddress.Loopback}", serverPort = ((IPEndPoint)server.LocalEndpoint).Port });
        Loop.Step(0.05f);
        TcpClient game = server.AcceptTcpClient();
        // A packet that never comes fails the read after 10 s instead of blocking the test.
        game.ReceiveTimeout = 10_000;
        return game;
    }

    static ChatPacket ReadPacketId(TcpClient game)
    {
        byte[] header = new byte[4];
        game.GetStream().ReadExactly(header);
        // The length includes the 4 bytes of the header, so a frame of 20 leaves 16 to read. They
        // must be consumed, or the next call would take them for a header.
        game.GetStream().ReadExactly(new byte[ChatFrame.ReadLength(header) - header.Length]);
        return new ChatFrame(header).Id;
    }

    static void SendLine(string text)
    {
        Assert.Null(Chat.SendUserChat(eCHAT_TYPE.TEXT, text, CHAT_CONTENT.CHANNEL, friend: 0));
        // Waits until the line is listed as the player's own, so the caller can rely on a working
        // chat.
        WaitUntil(() => Chat.GetMessages(CHAT_CONTENT.CHANNEL).Exists(line => line.msg_text == text && line.msg_owner == eCHAT_OWNER.MY));
    }
}
