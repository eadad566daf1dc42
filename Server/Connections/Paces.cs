using System.Collections.Concurrent;

namespace Plumefrolic.Server;

/// <summary>Limits how often a player can notify others, separately for each kind of request, and across connections.</summary>
sealed class Paces(TimeProvider clock)
{
    /// <summary>The limit per second for each kind, which is higher than anyone can click.</summary>
    const int Most = 10;

    readonly ConcurrentDictionary<MessageId, Pace> paces = [];

    /// <summary>Waits until another request of this kind is allowed.</summary>
    public async ValueTask Await(MessageId kind, CancellationToken gone)
    {
        Pace pace = paces.GetOrAdd(kind, _ => new Pace(Most, clock));
        while (!pace.Allows()) await Task.Delay(pace.Rest, clock, gone);
    }
}
