using System.Net;
using System.Net.Sockets;

namespace Plumefrolic.Tests;

/// <summary>
/// Ports of this computer, where other tests run at the same time: a port that one test releases may be taken by another at once.
/// </summary>
static class LocalPorts
{
    /// <summary>Reserves a port on which nobody listens.</summary>
    /// <param name="port">0 for any free port.</param>
    public static Socket Reserve(int port = 0)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
        return socket;
    }

    /// <summary>Opens a web server on a free port. Its only prefix is its address.</summary>
    public static HttpListener StartServer()
    {
        while (true)
        {
            var server = new HttpListener();
            using (Socket reserved = Reserve()) server.Prefixes.Add($"http://{reserved.LocalEndPoint}/");
            try
            {
                server.Start();
                return server;
            }
            catch (HttpListenerException)
            {
                server.Close(); // another program was faster
            }
        }
    }
}
