using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Text;

namespace Plumefrolic;

/// <summary>
/// Calls out a line in the local network every second, and hears what others call. Nothing of it leaves the house. A game that is silent
/// for three seconds has gone.
/// </summary>
public sealed class HouseCall : IDisposable
{
    const int Port = 10007, LongestLine = 200, MostHeard = 50;

    const float BetweenCalls = 1f, Patience = 3f;

    /// <summary>Such addresses are for one site only.</summary>
    static readonly IPAddress Group = IPAddress.Parse("239.255.71.7");

    static readonly IPEndPoint Everybody = new(Group, Port);

    readonly string own;
    readonly byte[] line, buffer = new byte[LongestLine];
    readonly IPAddress[] networks;
    readonly Socket? ear;

    /// <summary>When each line was heard last.</summary>
    readonly Dictionary<string, double> heard = [];

    double nextCall;

    public HouseCall(string message)
    {
        (own, line) = (message, Encoding.UTF8.GetBytes(message));
        networks = [.. FindNetworks()];
        try
        {
            ear = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { Blocking = false };
            ear.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.ReuseAddress, true); // several games on one machine
            ear.SetSocketOption(SocketOptionLevel.IP, SocketOptionName.MulticastTimeToLive, 1);
            ear.Bind(new IPEndPoint(IPAddress.Any, Port));
        }
        catch (SocketException fault)
        {
            Log.Warn($"Other games on the local network can't be found: {fault.Message}");
            ear?.Dispose();
            ear = null; // who can't hear an answer doesn't call, either
        }
        foreach (IPAddress network in networks) Join(network);
    }

    /// <summary>Another program keeps the line for itself.</summary>
    public bool IsDeaf => ear is null;

    void Join(IPAddress network)
    {
        try
        {
            ear?.SetSocketOption(SocketOptionLevel.IP, SocketOptionName.AddMembership, new MulticastOption(Group, network));
        }
        catch (SocketException)
        {
            // a second address of a card that listens already, or a network that carries no such calls
        }
    }

    static IEnumerable<IPAddress> FindNetworks() =>
        NetworkInterface.GetAllNetworkInterfaces().Where(static network => network.OperationalStatus == OperationalStatus.Up
            || network.NetworkInterfaceType == NetworkInterfaceType.Loopback)
        .SelectMany(static network => network.GetIPProperties().UnicastAddresses).Select(static address => address.Address)
        .Where(static address => address.AddressFamily == AddressFamily.InterNetwork);

    /// <summary>Does what is due; called every frame.</summary>
    public void Hear(Action<string> found, Action<string> lost)
    {
        if (ear is null) return;
        double now = Clock.RealTime;
        while (Receive() is { } message) // first: the game may have stood still for longer than anybody is silent
        {
            if (message == own || !heard.ContainsKey(message) && heard.Count >= MostHeard) continue;
            bool isNew = !heard.ContainsKey(message);
            heard[message] = now;
            if (isNew) found(message);
        }
        if (now < nextCall) return;
        nextCall = now + BetweenCalls;
        Call();
        foreach (string gone in heard.Where(entry => entry.Value + Patience < now).Select(static entry => entry.Key).ToList())
        {
            heard.Remove(gone);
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
                // a network that carries no such calls; another one may
            }
    }

    /// <returns>Null when there is nothing more to hear, or not now: a network that is gone must not hold up the game.</returns>
    string? Receive()
    {
        try
        {
            return ear!.Poll(0, SelectMode.SelectRead) ? Encoding.UTF8.GetString(buffer, 0, ear.Receive(buffer)) : null;
        }
        catch (SocketException fault)
        {
            return fault.SocketErrorCode == SocketError.MessageSize ? "" : null; // longer than any name: not one of ours
        }
    }

    public void Dispose() => ear?.Dispose();
}
