using System.Net;

namespace Plumefrolic.Server;

/// <summary>Where the web API and the game socket listen. Port 0 stands for any free one.</summary>
public sealed record ServerAddress(IPEndPoint Web, IPEndPoint Games)
{
    /// <summary>Games usually connect to the next port.</summary>
    public static implicit operator ServerAddress(IPEndPoint web) => new(web, new IPEndPoint(web.Address, web.Port == 0 ? 0 : web.Port + 1));

    /// <summary>Two free ports of this machine, for its own games.</summary>
    public static ServerAddress Local => new IPEndPoint(IPAddress.Loopback, 0);

    /// <summary>How games write an address. They compare it letter by letter, and connect again if it differs.</summary>
    public static string NameOf(IPAddress address) => $"{(address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address)}";

    public Uri Url => new($"http://{Web}/");
}
