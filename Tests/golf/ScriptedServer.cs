using System.Net;
using System.Net.Sockets;
using Engine;
using Interface;
using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

/// <summary>A server on which players meet. It answers nothing by itself: the test sends the answers.</summary>
sealed class ScriptedServer : IDisposable
{
    readonly TcpListener server = new(IPAddress.Loopback, 0);
    Socket? gameSocket;

    public ScriptedServer(GamePilot pilot)
    {
        server.Start();
        double startTime = Clock.RealTime;
        CNetwork.Instance.ConnectServerIP("127.0.0.1", ((IPEndPoint)server.LocalEndpoint).Port, SESSION_TYPE.MULTI);
        pilot.WaitUntil("the game has connected", () =>
        {
            Thread.Sleep(5); // sockets need real time
            return CNetwork.Instance.IsConnectToGameServer() && CNetwork.Instance.LastReceivedTime > startTime;
        });
        pilot.Step(); // the lobby is told, not the round
    }

    public static void Send(AsyncSocketClass message) => CNetwork.Instance.PushBackRcvPacket(message, SESSION_TYPE.MULTI);

    /// <summary>Waits for a request that the game has sent. Each request can only be read once.</summary>
    /// <returns>The content of the request.</returns>
    public byte[] WaitForRequest(MessageId requestId)
    {
        gameSocket = server.AcceptSocket();
        gameSocket.ReceiveTimeout = 30_000;
        var reader = new FrameReader(fromClient: true);
        byte[] buffer = new byte[SIZE_DEFINE.MAX_BUF_SIZE];
        int receivedLength = 0;
        while (true)
        {
            while (reader.Read(buffer.AsSpan(0, receivedLength), out int length, out MessageId id,
                out ReadOnlySpan<byte> record) == FrameResult.Complete)
            {
                if (id == requestId) return record.ToArray();
                buffer.AsSpan(length, receivedLength -= length).CopyTo(buffer);
            }
            receivedLength += gameSocket.Receive(buffer.AsSpan(receivedLength)) is > 0 and var count ? count
                : throw new EndOfStreamException();
        }
    }

    public void Dispose()
    {
        gameSocket?.Dispose();
        server.Dispose();
    }
}
