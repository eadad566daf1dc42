using System.Net;
using System.Net.Sockets;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class OutboxTests
{
    /// <summary>A check at the moment when the first message after a long silence is sent must not take the silence for a jam.</summary>
    [Fact]
    public void A_game_that_heard_nothing_for_long_is_not_stuck()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var game = new TcpClient();
        game.Connect((IPEndPoint)listener.LocalEndpoint);
        using Socket socket = listener.AcceptSocket();
        var clock = new ManualClock();
        var outbox = new Outbox(socket, clock);
        bool isOver = false, seemedStuck = false;
        var watcher = new Thread(() =>
        {
            while (!Volatile.Read(ref isOver)) seemedStuck |= outbox.IsStuck;
        });
        watcher.Start();
        for (int message = 0; message < 5000; message++)
        {
            clock.Advance(TimeSpan.FromMinutes(1));
            Assert.True(outbox.Write([1]));
        }
        Volatile.Write(ref isOver, true);
        watcher.Join();
        Assert.False(seemedStuck);
    }
}
