using System.Collections.Concurrent;

namespace Plumefrolic.Server;

/// <summary>How often a player has lately done each thing that others hear of, whichever connection he has used for it.</summary>
sealed class Paces(TimeProvider clock)
{
    /// <summary>Of each kind in a second. Nobody clicks as fast as that.</summary>
    const int Most = 10;

    readonly ConcurrentDictionary<MessageId, Pace> paces = [];

    /// <summary>Waits until it is time for another one.</summary>
    public async ValueTask Await(MessageId kind, CancellationToken gone)
    {
        Pace pace = paces.GetOrAdd(kind, _ => new Pace(Most, clock));
        while (!pace.Allows()) await Task.Delay(pace.Rest, clock, gone);
    }
}
