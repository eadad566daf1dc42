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

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    Task<GameServer> Start(ServerAddress address) => GameServer.Start(address, Path.Combine(folder, "players.db"));

    static void Until(Func<bool> happens)
    {
        var watch = Stopwatch.StartNew();
        for (; !happens(); Loop.Step(0.05f))
        {
            Assert.True(watch.Elapsed < TimeSpan.FromSeconds(30));
            Thread.Sleep(1);
        }
    }

    static async Task<Talker> EnterAsWrens(GameServer server, TestClient player, int channel)
    {
        await player.Login();
        await player.NameTeam("Wrens");
        var talker = new Talker(server.Web, player.Key, player.SecurityKey);
        await talker.Enter(channel);
        return talker;
    }

    [Fact]
    public async Task A_game_rejoins_the_chat_after_its_server_was_gone()
    {
        GameServer server = await Start(ServerAddress.Local);
        try
        {
            using TestClient player = await EnterChat(server);
            Talk("Here.");
            Assert.Null(Chat.InviteToRoom(eCHAT_TYPE.FRIENDLY_MATCH, CHAT_CONTENT.CHANNEL, "Who plays?"));
            Until(static () => FindInvitation() is not null);
            ChatMessage? invitation = FindInvitation();

            await server.DisposeAsync();
            using (LocalPorts.Hold(server.Address.Web.Port))
            using (LocalPorts.Hold(server.Address.Games.Port))
            {
                Until(static () => !Q4Messenger.Instance.IsOnline);
                Assert.Equal("CHAT_INSTANT_MSG01", Chat.SendUserChat(eCHAT_TYPE.TEXT, "Lost?", CHAT_CONTENT.CHANNEL, friend: 0));
            }
            server = await Start(new ServerAddress(server.Address.Web, server.Address.Games));
            Until(static () => Q4Messenger.Instance.IsOnline);
            Talk("Back.");
            Until(() => FindInvitation() is { } repeated && repeated != invitation);

            using var elsewhere = new Talker(server.Web, player.Key, player.SecurityKey);
            await elsewhere.Enter(1);
            Until(static () => !Q4Messenger.Instance.IsOnline);
            for (int i = 0; i < 2000; i++) Loop.Step(0.05f);
            Assert.False(Q4Messenger.Instance.IsOnline); // two games must not disconnect each other forever
            Chat.EndInvitation(); // nobody receives this
            Assert.NotNull(Chat.SendUserChat(eCHAT_TYPE.TEXT, "Here again.", CHAT_CONTENT.CHANNEL, friend: 0));
            Until(static () => Q4Messenger.Instance.IsOnline); // a player who wants to talk is connected again
            Assert.Null(FindInvitation());
        }
        finally
        {
            await server.DisposeAsync();
        }

        static ChatMessage? FindInvitation() => Chat.GetMessages(CHAT_CONTENT.CHANNEL).SingleOrDefault(static line => line.IsInvitation);
    }

    static async Task<TestClient> EnterChat(GameServer server)
    {
        var player = new TestClient(server.Web);
        await player.Login();
        await player.NameTeam("Larks");
        LoginData.Instance.SetID(player.Key, [], "token");
        (LoginData.Instance.securityKey, LoginData.Instance.teamName) = (player.SecurityKey, "Larks");
        WebDefine.InitAutoURL($"{server.Web}");
        WebManager.Instance.GAME_REQ_CHAT_SERVER_INFO();
        Until(static () => Q4Messenger.Instance.IsOnline);
        return player;
    }

    static async Task FoundClan(TestClient player)
    {
        var clan = new CLUB_MAIN_INFO { outsideMark = 11001, insideMark = 12001 };
        clan.clubName.Put("Kettles");
        long number = (await player.Ask<sGAME_ANS_CLUB_CREATE>(new sGAME_REQ_CLUB_CREATE { clubMainInfo = clan })).clubUniqueID;
        Q4.ClanManager.Instance.InitClan(number, [new CLUB_MEMBER { vexaKey = player.Key, position = (byte)eCLUB_POSITION.MASTER }]);
    }

    [Fact]
    public async Task Clan_lines_sent_while_the_chat_was_offline_are_read_later()
    {
        await using GameServer server = await Start(ServerAddress.Local);
        using TestClient player = await EnterChat(server);
        await FoundClan(player);

        using var elsewhere = new Talker(server.Web, player.Key, player.SecurityKey);
        await elsewhere.Enter(1);
        Until(static () => !Q4Messenger.Instance.IsOnline);
        await Say("Before.");
        Chat.CheckClanLogDownload(); // the player opens the chat
        Until(static () => Chat.GetMessages(CHAT_CONTENT.CLAN).Exists(static line => line.msg_text == "Before."));
        await Say("Meanwhile.");
        Q4Messenger.Instance.Reconnect();
        Until(static () => Chat.GetMessages(CHAT_CONTENT.CLAN).Exists(static line => line.msg_text == "Meanwhile."));

        async Task Say(string words)
        {
            await elsewhere.Send(new ChatFrameWriter().Begin(ChatPacket.PACKET_ID_USER_GUILD_CHAT_V2_REQ)
                .Int(1).Long(0).Long(0).Text(Talker.Line(words)));
            await elsewhere.Hear(ChatPacket.PACKET_ID_USER_GUILD_CHAT_RES);
        }
    }

    [Fact]
    public async Task Closing_the_game_withdraws_the_players_invitations()
    {
        await using GameServer server = await Start(ServerAddress.Local);
        using TestClient player = await EnterChat(server), other = new(server.Web, player: 2);
        using Talker listener = await EnterAsWrens(server, other, Q4Messenger.Instance.ChattingGroupNum);
        Assert.Null(Chat.InviteToRoom(eCHAT_TYPE.FRIENDLY_MATCH, CHAT_CONTENT.CHANNEL, "Who plays?"));
        Loop.Quit();
        string? state = null;
        while (state != "CANCELLED") state = (string?)(await listener.HearLine())["friendly_state"] ?? state;
    }

    [Fact]
    public async Task A_player_who_rejoins_the_chat_sees_only_open_invitations()
    {
        await using GameServer server = await Start(ServerAddress.Local);
        using TestClient player = await EnterChat(server), other = new(server.Web, player: 2);
        using Talker host = await EnterAsWrens(server, other, Q4Messenger.Instance.ChattingGroupNum);
        await Tell(eCHAT_TYPE.FRIENDLY_MATCH, "INVITE");
        await Tell(eCHAT_TYPE.MULTI_FRIENDLY_MATCH, "INVITE");
        Until(static () => Asked().Length == 2);

        using var elsewhere = new Talker(server.Web, player.Key, player.SecurityKey);
        await elsewhere.Enter(1);
        Until(static () => !Q4Messenger.Instance.IsOnline);
        await Tell(eCHAT_TYPE.FRIENDLY_MATCH, "CANCELLED");
        Q4Messenger.Instance.Reconnect();
        Until(static () => Q4Messenger.Instance.IsOnline);
        Until(static () => Asked() is [eCHAT_TYPE.MULTI_FRIENDLY_MATCH]);

        static eCHAT_TYPE[] Asked() =>
            [.. Chat.GetMessages(CHAT_CONTENT.CHANNEL).Where(static line => line.IsInvitation).Select(static line => line.ChatType)];

        async Task Tell(eCHAT_TYPE kind, string state)
        {
            JsonObject line = Talker.Line("", kind);
            (line["friendly_state"], line["other_uid"]) = (state, "0");
            Assert.True(await host.Say(line.ToJsonString()));
        }
    }

    [Fact]
    public async Task A_place_in_a_full_room_is_not_awaited()
    {
        await using GameServer server = await Start(ServerAddress.Local);
        using TestClient player = await EnterChat(server), other = new(server.Web, player: 2);
        using Talker guest = await EnterAsWrens(server, other, Q4Messenger.Instance.ChattingGroupNum);
        for (int key = 1; key <= FriendlyMatchManager.Instance.RoomSettingUserMax; key++)
            RoomManager.Instance.AddPlayer(new NetPlayer { userVexaKey = key });
        Assert.Null(Chat.InviteToRoom(eCHAT_TYPE.MULTI_FRIENDLY_MATCH, CHAT_CONTENT.CHANNEL, "Who plays?"));
        Until(IsAsking);
        JsonObject yes = Talker.Line("", eCHAT_TYPE.MULTI_FRIENDLY_MATCH);
        (yes["friendly_state"], yes["other_uid"]) = ("ACCEPT", $"{player.Key}");
        Assert.True(await guest.Say(yes.ToJsonString()));
        Until(static () => !IsAsking());

        static bool IsAsking() => Chat.GetMessages(CHAT_CONTENT.CHANNEL).Exists(static line => line.IsInvitation);
    }

    [Fact]
    public async Task A_whisper_survives_another_failed_request()
    {
        await using GameServer server = await Start(ServerAddress.Local);
        using TestClient player = await EnterChat(server), other = new(server.Web, player: 2);
        using Talker friend = await EnterAsWrens(server, other, 1);
        Assert.True(await friend.Whisper(player.Key, "Are you there?"));
        Until(static () => Chat.FriendNewMsgList.Count > 0);
        Chat.ForgetUnread(other.Key);
        WebManager.Instance.ADDPackectProcess(new WebPacketProtocolClient("") { Server = "http://127.0.0.1:1/", bShowErrWnd = false });
        WebManager.Instance.GAME_REQ_CHAT_SHOW_WHISPER_LASTCOUNT(); // queued behind it, and therefore dropped
        Until(static () => Chat.FriendNewMsgList.Count > 0);
    }

    [Fact]
    public async Task Clan_lines_are_loaded_even_if_the_first_request_fails()
    {
        await using GameServer server = await Start(ServerAddress.Local);
        using TestClient player = await EnterChat(server);
        await FoundClan(player);
        Assert.Null(Chat.SendUserChat(eCHAT_TYPE.TEXT, "Before.", CHAT_CONTENT.CLAN, friend: 0));
        Until(IsTold);
        Chat.GetMessages(CHAT_CONTENT.CLAN).Clear();
        WebManager.Instance.ADDPackectProcess(new WebPacketProtocolClient("") { Server = "http://127.0.0.1:1/", bShowErrWnd = false });
        Chat.RequestClanMessages(); // queued behind it, and therefore dropped
        Until(IsTold);

        static bool IsTold() => Chat.GetMessages(CHAT_CONTENT.CLAN).Exists(static line => line.msg_text == "Before.");
    }

    [Fact]
    public async Task The_chat_connects_unopened_even_if_the_first_request_for_its_address_fails()
    {
        await using GameServer server = await Start(ServerAddress.Local);
        using TestClient player = await EnterChat(server);
        Q4Messenger.Instance.Disconnect();
        bool hasFailed = false;
        WebManager.Instance.ADDPackectProcess(
            new WebPacketProtocolClient("") { Server = "http://127.0.0.1:1/", bShowErrWnd = false, onErrCallback = _ => hasFailed = true });
        WebManager.Instance.GAME_REQ_CHAT_SERVER_INFO(); // queued behind it, and therefore dropped
        Until(() => hasFailed);
        for (int i = 0; i < 400; i++) Loop.Step(0.05f); // the game's own connection is broken for longer
        CNetwork.Instance.ConnectLoopback();
        Until(static () => Q4Messenger.Instance.IsOnline);
        CNetwork.Instance.DisconnetServer();
    }

    [Fact]
    public async Task Choosing_the_public_chat_while_it_connects_takes_effect()
    {
        await using GameServer server = await Start(ServerAddress.Local);
        using TestClient player = await EnterChat(server);
        Q4Messenger.Instance.Disconnect();
        WebManager.Instance.GAME_REQ_CHAT_SERVER_INFO();
        Until(static () => Q4Messenger.Instance.LoginKey != 0);
        Loop.Step(0.05f); // the login is on its way
        Chat.GlobalChannel = true;
        Chat.LeaveMismatchedChannel();
        Until(static () => Q4Messenger.Instance is { IsOnline: true, ChattingGroupNum: 1 });
    }

    [Fact]
    public async Task The_player_identifies_himself_first_whatever_happens_while_the_chat_connects()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        using TcpClient game = Connect(server);
        Task<ChatPacket> heard = Task.Run(() => Hear(game));
        for (; !heard.IsCompleted; Thread.Sleep(1)) Q4Messenger.Instance.SendChangeGuild(0); // as if the server had just sent the clan
        Assert.Equal(ChatPacket.PACKET_ID_LOGIN_V2_REQ, await heard);
        Q4Messenger.Instance.Disconnect();
    }

    /// <summary>Otherwise, the chat would never learn that a player has joined a clan at this very moment.</summary>
    [Fact]
    public void What_happens_as_soon_as_the_chat_knows_the_player_reaches_it()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        for (int visit = 0; visit < 100; visit++)
        {
            using TcpClient game = Connect(server);
            while (game.Available == 0) Thread.SpinWait(1);
            Q4Messenger.Instance.SendChangeGuild(1);
            Assert.Equal((ChatPacket.PACKET_ID_LOGIN_V2_REQ, ChatPacket.PACKET_ID_GUILD_NUM_CHANGE_REQ), (Hear(game), Hear(game)));
            Q4Messenger.Instance.Disconnect();
        }
    }

    static TcpClient Connect(TcpListener server)
    {
        server.Start();
        Q4Messenger.Instance.SetServerInfo(
            new ServerInfo { serverIP = $"{IPAddress.Loopback}", serverPort = ((IPEndPoint)server.LocalEndpoint).Port });
        Loop.Step(0.05f);
        TcpClient game = server.AcceptTcpClient();
        game.ReceiveTimeout = 10_000;
        return game;
    }

    static ChatPacket Hear(TcpClient game)
    {
        byte[] start = new byte[4];
        game.GetStream().ReadExactly(start);
        game.GetStream().ReadExactly(new byte[ChatFrame.LengthOf(start) - start.Length]);
        return new ChatFrame(start).Id;
    }

    static void Talk(string words)
    {
        Assert.Null(Chat.SendUserChat(eCHAT_TYPE.TEXT, words, CHAT_CONTENT.CHANNEL, friend: 0));
        Until(() => Chat.GetMessages(CHAT_CONTENT.CHANNEL).Exists(line => line.msg_text == words && line.msg_owner == eCHAT_OWNER.MY));
    }
}
