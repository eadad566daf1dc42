using System.Net;

namespace Plumefrolic.Server;

/// <summary>Where the web API and the game socket listen. Port 0 stands for any free one.</summary>
public sealed record ServerAddress(IPEndPoint Web, IPEndPoint Games)
{
    /// <summary>Where the chat listens. The web API tells games of it, so any free port will do.</summary>
    public IPEndPoint Chat { get; init; } = new(Web.Address, 0);

    /// <summary>Games usually connect to the next port, and chat on the one after it.</summary>
    public static implicit operator ServerAddress(IPEndPoint web) => new(web, After(web, 1)) { Chat = After(web, 2) };

    static IPEndPoint After(IPEndPoint web, int steps) => new(web.Address, web.Port == 0 ? 0 : web.Port + steps);

    /// <summary>Two free ports of this machine, for its own games.</summary>
    public static ServerAddress Local => new IPEndPoint(IPAddress.Loopback, 0);

    /// <summary>How games write an address. They compare it letter by letter, and connect again if it differs.</summary>
    public static string NameOf(IPAddress address) => $"{(address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address)}";

    /// <summary>
    /// By which name or address a game has found the web API; all else is there, too. Behind a router, the server knows itself by an
    /// address that nobody outside can reach.
    /// </summary>
    public static string FoundBy(HttpRequest request) => IPAddress.TryParse(request.Host.Host, out IPAddress? address) ? NameOf(address)
        : request.Host.HasValue ? request.Host.Host : NameOf(request.HttpContext.Connection.LocalIpAddress!);

    public Uri Url => new($"http://{Web}/");
}
