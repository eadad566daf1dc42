using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Text;

namespace Plumefrolic;

/// <summary>
/// Sends a message to the local network every second, and receives those of other games. Nothing leaves the local network. A game that
/// hasn't sent anything for three seconds counts as gone.
/// </summary>
public sealed class LanDiscovery : IDisposable
{
    const int Port = 10007, MaxMessageLength = 200, MaxPeers = 50;

    const float BroadcastInterval = 1f, PeerTimeout = 3f;

    /// <summary>Multicast addresses of this range stay within the site.</summary>
    static readonly IPAddress MulticastGroup = IPAddress.Parse("239.255.71.7");

    static readonly IPEndPoint MulticastEndPoint = new(MulticastGroup, Port);

    readonly string ownMessage;
    readonly byte[] encodedMessage, buffer = new byte[MaxMessageLength];
    readonly IPAddress[] localAddresses;
    readonly Socket? socket;

    /// <summary>When each message was last received.</summary>
    readonly Dictionary<string, double> lastReceived = [];

    double nextBroadcast;

    public LanDiscovery(string message)
    {
        (ownMessage, encodedMessage) = (message, Encoding.UTF8.GetBytes(message));
        localAddresses = [.. FindLocalAddresses()];
        try
        {
            socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { Blocking = false };
            socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.ReuseAddress, true); // allows several games on one machine
            socket.SetSocketOption(SocketOptionLevel.IP, SocketOptionName.MulticastTimeToLive, 1);
            socket.Bind(new IPEndPoint(IPAddress.Any, Port));
        }
        catch (SocketException exception)
        {
            Log.Warn($"Other games on the local network can't be found: {exception.Message}");
            socket?.Dispose();
            socket = null; // without receiving answers, sending is useless
        }
        foreach (IPAddress localAddress in localAddresses) JoinGroup(localAddress);
    }

    /// <summary>Whether another program blocks the port.</summary>
    public bool IsPortTaken => socket is null;

    void JoinGroup(IPAddress localAddress)
    {
        try
        {
            socket?.SetSocketOption(SocketOptionLevel.IP, SocketOptionName.AddMembership,
                new MulticastOption(MulticastGroup, localAddress));
        }
        catch (SocketException)
        {
            // a second address of the same network card, or a network without multicast
        }
    }

    static IEnumerable<IPAddress> FindLocalAddresses() =>
        NetworkInterface.GetAllNetworkInterfaces().Where(static network => network.OperationalStatus == OperationalStatus.Up
            || network.NetworkInterfaceType == NetworkInterfaceType.Loopback)
        .SelectMany(static network => network.GetIPProperties().UnicastAddresses).Select(static address => address.Address)
        .Where(static address => address.AddressFamily == AddressFamily.InterNetwork);

    /// <summary>Receives and sends what is due. Called every frame.</summary>
    public void Update(Action<string> onFound, Action<string> onLost)
    {
        if (socket is null) return;
        double now = Clock.RealTime;
        while (Receive() is { } message) // first, because the game itself may have been paused for longer than the timeout
        {
            if (message == ownMessage || !lastReceived.ContainsKey(message) && lastReceived.Count >= MaxPeers) continue;
            bool isNew = !lastReceived.ContainsKey(message);
            lastReceived[message] = now;
            if (isNew) onFound(message);
        }
        if (now < nextBroadcast) return;
        nextBroadcast = now + BroadcastInterval;
        Broadcast();
        foreach (string lostMessage in lastReceived.Where(entry => entry.Value + PeerTimeout < now).Select(static entry => entry.Key)
            .ToList())
        {
            lastReceived.Remove(lostMessage);
            onLost(lostMessage);
        }
    }

    void Broadcast()
    {
        foreach (IPAddress localAddress in localAddresses)
            try
            {
                socket!.SetSocketOption(SocketOptionLevel.IP, SocketOptionName.MulticastInterface, localAddress.GetAddressBytes());
                socket.SendTo(encodedMessage, MulticastEndPoint);
            }
            catch (SocketException)
            {
                // this network has no multicast, but another one may
            }
    }

    /// <returns>Null if there is nothing more to receive, also after an error: a lost network must not block the game.</returns>
    string? Receive()
    {
        try
        {
            return socket!.Poll(0, SelectMode.SelectRead) ? Encoding.UTF8.GetString(buffer, 0, socket.Receive(buffer)) : null;
        }
        catch (SocketException exception)
        {
            // longer than any valid message, so it isn't from this game
            return exception.SocketErrorCode == SocketError.MessageSize ? "" : null;
        }
    }

    public void Dispose() => socket?.Dispose();
}
