using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Plumefrolic.Server;

/// <summary>
/// Limits the number of connections. If there are too many, the address with the most loses its oldest one, so that no address can block
/// others.
/// </summary>
sealed class ConnectionLimiter(int max)
{
    readonly Lock accessLock = new();
    readonly Dictionary<IPAddress, LinkedList<ConnectionContext>> byAddress = [];
    int count;

    public void Add(IPAddress address, LinkedListNode<ConnectionContext> connection)
    {
        ConnectionContext? removed = null;
        lock (accessLock)
        {
            if (!byAddress.TryGetValue(address, out LinkedList<ConnectionContext>? connections))
                byAddress[address] = connections = new LinkedList<ConnectionContext>();
            connections.AddLast(connection);
            if (++count > max)
            {
                (IPAddress busiestAddress, LinkedList<ConnectionContext> busiest) = byAddress.MaxBy(static entry => entry.Value.Count);
                LinkedListNode<ConnectionContext> oldest = busiest.First!;
                removed = oldest.Value;
                Remove(busiestAddress, oldest);
            }
        }
        removed?.Abort();
    }

    /// <returns>False if it has already been removed.</returns>
    public bool Remove(IPAddress address, LinkedListNode<ConnectionContext> connection)
    {
        lock (accessLock)
        {
            if (connection.List is not { } connections || byAddress.GetValueOrDefault(address) != connections) return false;
            connections.Remove(connection);
            count--;
            if (connections.Count == 0) byAddress.Remove(address);
            return true;
        }
    }
}
