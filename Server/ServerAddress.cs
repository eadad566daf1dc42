using System.Net;

namespace Plumefrolic.Server;

/// <summary>Where the web API and the game socket listen. Port 0 stands for any free one.</summary>
public sealed record ServerAddress(IPEndPoint Web, IPEndPoint Games)
{
    /// <summary>Where the chat listens. Games get the address from the web API, so any free port will do.</summary>
    public IPEndPoint Chat { get; init; } = new(Web.Address, 0);

    /// <summary>By default, games connect to the port after that of the web API, and the chat uses the one after that.</summary>
    public static implicit operator ServerAddress(IPEndPoint web) => new(web, GetFollowing(web, 1)) { Chat = GetFollowing(web, 2) };

    static IPEndPoint GetFollowing(IPEndPoint web, int offset) => new(web.Address, web.Port == 0 ? 0 : web.Port + offset);

    /// <summary>Free ports of this machine, for its own games.</summary>
    public static ServerAddress Local => new IPEndPoint(IPAddress.Loopback, 0);

    /// <summary>An address as games write it. They compare it as text, and reconnect if it differs.</summary>
    public static string GetName(IPAddress address) => $"{(address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address)}";

    /// <summary>
    /// The name or address by which a game has reached the web API. Everything else is at the same place. Behind a router, the server only
    /// knows its own address, which can't be reached from outside.
    /// </summary>
    public static string GetHost(HttpRequest request) => IPAddress.TryParse(request.Host.Host, out IPAddress? address) ? GetName(address)
        : request.Host.HasValue ? request.Host.Host : GetName(request.HttpContext.Connection.LocalIpAddress!);

    public Uri Url => new($"http://{Web}/");
}
