using System.Net;
using System.Net.Sockets;
using Engine;
using Interface;
using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

/// <summary>A server on which players meet. It answers nothing by itself: the test sends the answers.</summary>
sealed class FarServer : IDisposable
{
    readonly TcpListener server = new(IPAddress.Loopback, 0);
    Socket? game;

    public FarServer(GamePilot pilot)
    {
        server.Start();
        double before = Clock.RealTime;
        CNetwork.Instance.ConnectServerIP("127.0.0.1", ((IPEndPoint)server.LocalEndpoint).Port, SESSION_TYPE.MULTI);
        pilot.Until("the game has connected", () =>
        {
            Thread.Sleep(5); // sockets need real time
            return CNetwork.Instance.IsConnectToGameServer() && CNetwork.Instance.LastHeardTime > before;
        });
        pilot.Step(); // the lobby is told, not the round
    }

    public static void Say(AsyncSocketClass word) => CNetwork.Instance.PushBackRcvPacket(word, SESSION_TYPE.MULTI);

    /// <summary>Waits for a request that the game has sent. Each request can only be read once.</summary>
    /// <returns>The content of the request.</returns>
    public byte[] Hear(MessageId wanted)
    {
        game = server.AcceptSocket();
        game.ReceiveTimeout = 30_000;
        var reader = new FrameReader(fromClient: true);
        byte[] buffer = new byte[SIZE_DEFINE.MAX_BUF_SIZE];
        int filled = 0;
        while (true)
        {
            while (reader.Read(buffer.AsSpan(0, filled), out int length, out MessageId id,
                out ReadOnlySpan<byte> record) == FrameResult.Complete)
            {
                if (id == wanted) return record.ToArray();
                buffer.AsSpan(length, filled -= length).CopyTo(buffer);
            }
            filled += game.Receive(buffer.AsSpan(filled)) is > 0 and var count ? count : throw new EndOfStreamException();
        }
    }

    public void Dispose()
    {
        game?.Dispose();
        server.Dispose();
    }
}
