using System.Net;
using System.Net.Sockets;
using Engine;
using Interface;
using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

/// <summary>A server on which players meet. It only listens: the test says what it would.</summary>
sealed class FarServer : IDisposable
{
    readonly TcpListener server = new(IPAddress.Loopback, 0);

    public FarServer(GamePilot pilot)
    {
        server.Start();
        double before = Clock.RealTime;
        CNetwork.Instance.ConnectServerIP("127.0.0.1", ((IPEndPoint)server.LocalEndpoint).Port, SESSION_TYPE.MULTI);
        pilot.Until("the game hears that it takes the connection", () =>
        {
            Thread.Sleep(5); // sockets keep their own time
            return CNetwork.Instance.IsConnectToGameServer() && CNetwork.Instance.LastHeardTime > before;
        });
        pilot.Step(); // the lobby hears of it, not the round
    }

    public static void Say(AsyncSocketClass word) => CNetwork.Instance.PushBackRcvPacket(word, SESSION_TYPE.MULTI);

    public void Dispose() => server.Dispose();
}
