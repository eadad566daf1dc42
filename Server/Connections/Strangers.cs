using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Core;

namespace Plumefrolic.Server;

/// <summary>
/// Connections to a port of which nobody knows yet whose they are. There is room for many. When it is used up, the address with the most of
/// them loses its oldest: games say at once who they are, so only silent ones go, and nobody keeps others out.
/// </summary>
sealed class Strangers
{
    const int Most = 2000;

    readonly Lock turn = new();
    readonly Dictionary<IPAddress, LinkedList<ConnectionContext>> waiting = [];
    int count;

    /// <summary>Counts all who come to a port.</summary>
    public static void Watch(ListenOptions port)
    {
        var strangers = new Strangers();
        port.Use(next => async connection =>
        {
            using var stranger = new Stranger(strangers, connection);
            connection.Features.Set(stranger);
            await next(connection);
        });
    }

    void Add(IPAddress address, LinkedListNode<ConnectionContext> newcomer)
    {
        ConnectionContext? dismissed = null;
        lock (turn)
        {
            if (!waiting.TryGetValue(address, out LinkedList<ConnectionContext>? same)) waiting[address] = same = new LinkedList<ConnectionContext>();
            same.AddLast(newcomer);
            if (++count > Most)
            {
                (IPAddress crowded, LinkedList<ConnectionContext> crowd) = waiting.MaxBy(static entry => entry.Value.Count);
                LinkedListNode<ConnectionContext> oldest = crowd.First!;
                dismissed = oldest.Value;
                Remove(crowded, oldest);
            }
        }
        dismissed?.Abort();
    }

    bool Remove(IPAddress address, LinkedListNode<ConnectionContext> one)
    {
        lock (turn)
        {
            if (one.List is not { } same) return false;
            same.Remove(one);
            count--;
            if (same.Count == 0) waiting.Remove(address);
            return true;
        }
    }

    /// <summary>One of them, until he is known or gone.</summary>
    public sealed class Stranger : IDisposable
    {
        readonly Strangers others;
        readonly IPAddress address;
        readonly LinkedListNode<ConnectionContext> place;

        public Stranger(Strangers others, ConnectionContext connection)
        {
            (this.others, address, place) = (others, ((IPEndPoint)connection.RemoteEndPoint!).Address, new LinkedListNode<ConnectionContext>(connection));
            others.Add(address, place);
        }

        /// <summary>He has said something sensible: now he is the last who has to go.</summary>
        public void Speak()
        {
            if (others.Remove(address, place)) others.Add(address, place);
        }

        public void Dispose() => others.Remove(address, place);
    }
}
