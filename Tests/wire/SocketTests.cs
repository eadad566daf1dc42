/*
 * Tests the client's sessions over real TCP connections on the loopback address. The constructor
 * starts a listener, connects the GAME session and consumes its "connected" event, so each test
 * begins with an empty event list and the server's end in serverSocket. A test writes frames to
 * that socket, and ExpectEvents steps the client until the events recorded by the base class have
 * arrived.
 */
using System.Net;
using System.Net.Sockets;
using Engine;
using Interface;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class SocketTests : HubTest
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly FrameWriter frames = new(fromClient: false, 0);
    readonly List<string> logLines = [];
    Socket serverSocket = null!;

    public SocketTests()
    {
        Log.Written += CollectLine;
        listener.Start();
        // The listener has to be started first: port 0 asks the system for a free port, and the
        // real number is known only once it is bound.
        Network.ConnectServerDNS("127.0.0.1", ((IPEndPoint)listener.LocalEndpoint).Port, SESSION_TYPE.GAME);
        serverSocket = listener.AcceptSocket();
        ExpectEvents("GAME connected");
    }

    void CollectLine(LogLevel level, string text)
    {
        lock (logLines) logLines.Add(text);
    }

    public override void Dispose()
    {
        // The event is static, so a handler left behind would go on collecting the lines of later
        // tests.
        Log.Written -= CollectLine;
        serverSocket.Dispose();
        listener.Dispose();
        base.Dispose();
    }

    /// <summary>Steps until messages arrive, which must be exactly these.</summary>
    void ExpectEvents(params string[] expected)
    {
        // The result is ignored on purpose: after a timeout, the assertion below fails and shows
        // which events did arrive.
        SpinWait.SpinUntil(() =>
        {
            Step();
            Thread.Sleep(10);
            return events.Count >= expected.Length;
        }, TimeSpan.FromSeconds(30));
        Assert.Equal(expected, TakeEvents());
    }

    /// <summary>Stops listening, but keeps the port.</summary>
    Socket StopListening()
    {
        // Has to be read before Stop, which gives up the bound socket. The reserved socket then
        // occupies the port without listening, so that a connection to it fails.
        int port = ((IPEndPoint)listener.LocalEndpoint).Port;
        listener.Stop();
        return LocalPorts.Reserve(port);
    }

    byte[] BuildNextPlayerNotice(long key, bool isSecured = false)
    {
        var notice = new sGAME_NOT_GAME_NEXT_PLAYER { nextShotPlayerVexaKey = key };
        return (isSecured ? frames.BuildSecured(notice) : frames.BuildPlain(notice)).ToArray();
    }

    [Fact]
    public void Requests_arrive_complete_and_frames_return_however_they_are_split()
    {
        Network.Send(new sGAME_REQ_LOGIN_AUTH { vexaKey = 12345 });
        var buffer = new byte[1000];
        int count = serverSocket.Receive(buffer);
        var reader = new FrameReader(fromClient: true);
        Assert.Equal(FrameResult.Complete, reader.Read(buffer.AsSpan(0, count), out int length, out MessageId id, out _));
        // The frame's length equals the number of bytes received, so nothing follows the request.
        Assert.Equal((count, (MessageId)eSERVER_GAME_REQ.GAME_REQ_LOGIN_AUTH), (length, id));

        byte[] third = BuildNextPlayerNotice(3);
        // One write carries a plain frame, a secured one and the first 9 bytes of a third. The
        // third must raise no event until its remainder arrives.
        serverSocket.Send([.. BuildNextPlayerNotice(1), .. BuildNextPlayerNotice(2, isSecured: true), .. third[..9]]);
        ExpectEvents("next 1", "next 2");
        serverSocket.Send(third.AsSpan(9));
        ExpectEvents("next 3");
    }

    /// <summary>In one case, the longest frame ends exactly where the record does.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_list_too_long_for_a_frame_arrives_complete(int extraBooks)
    {
        const int HeaderSize = 7, NumberSize = 4; // the size of answer and count, and that of a number
        var books = new sGAME_ANS_COSTUME_BOOK_INFO();
        Assert.Equal(HeaderSize + NumberSize, PacketSerializer.Serialize(books).Length);
        // An empty list already takes 11 bytes, and the division rounds down, so the record just
        // fits into twice the packet size, and one extra book exceeds it. If the limit were 1000,
        // 497 books would make 1999 bytes and 498 would make 2003.
        int count = (2 * SIZE_DEFINE.MAX_PACKET_SIZE - HeaderSize - NumberSize) / NumberSize + extraBooks;
        books.costumeBookList.AddRange(Enumerable.Range(0, count));
        // The short notice behind the list shows that reading resumes at the right byte after the
        // last partial frame.
        serverSocket.Send([.. frames.BuildPlain(books).Span, .. BuildNextPlayerNotice(1)]);
        ExpectEvents($"books {count} {count - 1}", "next 1");
    }

    [Fact]
    public void Messages_no_server_sends_are_skipped()
    {
        byte[] release = [4, 0, 0, 0], notice = [8, 0, 0xBD, 0x0B, 1, 0, 0, 0];
        // Each of the first two frames costs one log line but raises no event, and the session
        // stays usable for the notice behind them.
        serverSocket.Send([.. release, .. notice, .. BuildNextPlayerNotice(1)]);
        ExpectEvents("next 1");
        Assert.Equal(2, logLines.Count(line => line.Contains("GAME session with 127.0.0.1")));
    }

    [Theory]
    [InlineData("damaged")]
    [InlineData("empty")]
    [InlineData("closed")]
    public void A_session_that_cannot_continue_ends_with_one_line_and_one_notice(string fault)
    {
        // The damaged case flips one bit of a secured frame; the empty case sends four zero bytes.
        // Both are followed by a good notice, which must not be delivered once the session has
        // failed.
        byte[] frame = BuildNextPlayerNotice(1, isSecured: true);
        if (fault == "damaged") frame[8] ^= 1;
        if (fault == "empty") frame = new byte[4];
        if (fault == "closed") serverSocket.Shutdown(SocketShutdown.Both);
        else serverSocket.Send([.. frame, .. BuildNextPlayerNotice(2)]);
        ExpectEvents("GAME closed -1");
        // Further steps give a second notice the chance to appear before the list is checked.
        Step(3);
        Assert.Empty(events);
        Assert.Single(logLines);
        Assert.False(Network.IsConnectToGameServer());
    }

    [Fact]
    public void Connecting_again_leaves_the_old_session_quietly()
    {
        // No address is given, so the one from the constructor is used again. The listener's queue
        // completes the connection without another AcceptSocket, and no "closed" event may come
        // from the session left behind.
        Network.ConnectServer(SESSION_TYPE.GAME);
        ExpectEvents("GAME connected");
        using Socket reservedPort = StopListening();
        Network.ConnectServer(SESSION_TYPE.GAME);
        ExpectEvents("GAME failed");
    }

    /// <summary>Otherwise, the sign for waiting would cover the message about it.</summary>
    [Fact]
    public void An_unreachable_next_server_ends_all_waits()
    {
        using Socket reservedPort = LocalPorts.Reserve();
        var answer = new sGAME_ANS_MULTIPLAY_CHANNEL_MOVE
        {
            chType = eCHANNEL_TYPE.FRIENDLY_MODE,
            port = (ushort)((IPEndPoint)reservedPort.LocalEndPoint!).Port
        };
        answer.domainName.Put("127.0.0.1");
        Network.PushBackRcvPacket(answer, SESSION_TYPE.GAME);
        Step();
        // Starts a wait while the connection to the next server is still under way, so that its
        // failure has something to end.
        Network.networkInfoHelper.RequestInfos([eSERVER_GAME_REQ.GAME_REQ_SHOP_INFO], static () => { });
        ExpectEvents("MULTI failed");
        Assert.False(Network.mSeqProcess.IsWait);
    }
}
