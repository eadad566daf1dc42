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
    static readonly IPAddress Group = IPAddress.Parse("239.255.71.7");

    static readonly IPEndPoint Everybody = new(Group, Port);

    readonly string own;
    readonly byte[] line, buffer = new byte[MaxMessageLength];
    readonly IPAddress[] networks;
    readonly Socket? ear;

    /// <summary>When each message was last received.</summary>
    readonly Dictionary<string, double> lastHeard = [];

    double nextBroadcast;

    public LanDiscovery(string message)
    {
        (own, line) = (message, Encoding.UTF8.GetBytes(message));
        networks = [.. FindNetworks()];
        try
        {
            ear = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { Blocking = false };
            ear.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.ReuseAddress, true); // allows several games on one machine
            ear.SetSocketOption(SocketOptionLevel.IP, SocketOptionName.MulticastTimeToLive, 1);
            ear.Bind(new IPEndPoint(IPAddress.Any, Port));
        }
        catch (SocketException exception)
        {
            Log.Warn($"Other games on the local network can't be found: {exception.Message}");
            ear?.Dispose();
            ear = null; // without receiving answers, sending is useless
        }
        foreach (IPAddress network in networks) Join(network);
    }

    /// <summary>Whether another program blocks the port.</summary>
    public bool IsPortTaken => ear is null;

    void Join(IPAddress network)
    {
        try
        {
            ear?.SetSocketOption(SocketOptionLevel.IP, SocketOptionName.AddMembership, new MulticastOption(Group, network));
        }
        catch (SocketException)
        {
            // a second address of the same network card, or a network without multicast
        }
    }

    static IEnumerable<IPAddress> FindNetworks() =>
        NetworkInterface.GetAllNetworkInterfaces().Where(static network => network.OperationalStatus == OperationalStatus.Up
            || network.NetworkInterfaceType == NetworkInterfaceType.Loopback)
        .SelectMany(static network => network.GetIPProperties().UnicastAddresses).Select(static address => address.Address)
        .Where(static address => address.AddressFamily == AddressFamily.InterNetwork);

    /// <summary>Receives and sends what is due. Called every frame.</summary>
    public void Update(Action<string> found, Action<string> lost)
    {
        if (ear is null) return;
        double now = Clock.RealTime;
        while (Receive() is { } message) // first, because the game itself may have been paused for longer than the timeout
        {
            if (message == own || !lastHeard.ContainsKey(message) && lastHeard.Count >= MaxPeers) continue;
            bool isNew = !lastHeard.ContainsKey(message);
            lastHeard[message] = now;
            if (isNew) found(message);
        }
        if (now < nextBroadcast) return;
        nextBroadcast = now + BroadcastInterval;
        Call();
        foreach (string gone in lastHeard.Where(entry => entry.Value + PeerTimeout < now).Select(static entry => entry.Key).ToList())
        {
            lastHeard.Remove(gone);
            lost(gone);
        }
    }

    void Call()
    {
        foreach (IPAddress network in networks)
            try
            {
                ear!.SetSocketOption(SocketOptionLevel.IP, SocketOptionName.MulticastInterface, network.GetAddressBytes());
                ear.SendTo(line, Everybody);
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
            return ear!.Poll(0, SelectMode.SelectRead) ? Encoding.UTF8.GetString(buffer, 0, ear.Receive(buffer)) : null;
        }
        catch (SocketException exception)
        {
            // longer than any valid message, so it isn't from this game
            return exception.SocketErrorCode == SocketError.MessageSize ? "" : null;
        }
    }

    public void Dispose() => ear?.Dispose();
}
