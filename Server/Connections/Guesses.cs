using System.Collections.Concurrent;
using System.Net;

namespace Plumefrolic.Server;

/// <summary>
/// Keeps anybody from trying all keys of a player: an address may be wrong only so often a minute. Others who share the address don't
/// suffer for it.
/// </summary>
sealed class Guesses(TimeProvider clock)
{
    const int Most = 20;

    static readonly TimeSpan Memory = TimeSpan.FromMinutes(1);

    readonly ConcurrentDictionary<(IPAddress, long), int> wrong = [];
    long since;

    /// <exception cref="Refusal">The guess is wrong, or one too many.</exception>
    public void Check(IPAddress address, long player, Func<bool> isRight)
    {
        if (clock.GetElapsedTime(Volatile.Read(ref since)) > Memory)
        {
            wrong.Clear();
            Volatile.Write(ref since, clock.GetTimestamp());
        }
        if (wrong.GetValueOrDefault((address, player)) < Most && isRight()) return;
        wrong.AddOrUpdate((address, player), 1, static (_, count) => count + 1);
        throw new Refusal(eNETWORK_ERROR_MSG.NERR_AUTHFAILED);
    }
}
