using System.Collections.Concurrent;
using System.Net;

namespace Plumefrolic.Server;

/// <summary>Limits how much each address can send per hour. The limit is high enough for a household with several players.</summary>
/// <param name="refusal">The error for a sender who exceeds the limit.</param>
sealed class AddressRateLimiter(int max, TimeProvider clock, eNETWORK_ERROR_MSG refusal = eNETWORK_ERROR_MSG.NERR_PARAM_VALUE_ERROR)
{
    static readonly TimeSpan Memory = TimeSpan.FromHours(1);

    readonly ConcurrentDictionary<IPAddress, int> sent = [];
    long since;

    /// <exception cref="Refusal">The limit has been exceeded.</exception>
    public void Count(IPAddress? address)
    {
        if (clock.GetElapsedTime(Volatile.Read(ref since)) > Memory)
        {
            sent.Clear();
            Volatile.Write(ref since, clock.GetTimestamp());
        }
        if (sent.AddOrUpdate(Household.Of(address), 1, static (_, count) => count + 1) > max)
            throw new Refusal(refusal);
    }
}
