using System.Net;
using Microsoft.AspNetCore.Connections;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class StrangerTests
{
    static readonly IPAddress Crowded = IPAddress.Parse("10.0.0.1"), Quiet = IPAddress.Parse("10.0.0.2");

    readonly Strangers strangers = new();

    (DefaultConnectionContext Connection, Strangers.Stranger Stranger) Come(IPAddress address)
    {
        var connection = new DefaultConnectionContext { RemoteEndPoint = new IPEndPoint(address, 1) };
        return (connection, new Strangers.Stranger(strangers, connection));
    }

    /// <summary>Whoever says something, or says who he is, stays too.</summary>
    [Fact]
    public void A_crowd_of_silent_connections_costs_nobody_else_his_place()
    {
        var early = Come(Quiet);
        var known = Come(Crowded);
        known.Stranger.Dispose();
        var silent = Come(Crowded);
        var talking = Come(Crowded);
        var last = talking;
        for (int i = 0; i < 3000; i++)
        {
            last = Come(Crowded);
            if (i % 1000 == 0) talking.Stranger.Speak();
        }
        var late = Come(Quiet);
        // A connection tells of its end on a thread of its own.
        Assert.True(SpinWait.SpinUntil(() => silent.Connection.ConnectionClosed.IsCancellationRequested, TimeSpan.FromMinutes(1)));
        Assert.DoesNotContain(new[] { early, known, talking, last, late }, static one => one.Connection.ConnectionClosed.IsCancellationRequested);
    }
}
