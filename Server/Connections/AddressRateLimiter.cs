using System.Collections.Concurrent;
using System.Net;

namespace Plumefrolic.Server;

/// <summary>Limits how much each address can send per hour. The limit is high enough for a household with several players.</summary>
/// <param name="error">The error for a sender who exceeds the limit.</param>
sealed class AddressRateLimiter(int max, TimeProvider clock, eNETWORK_ERROR_MSG error = eNETWORK_ERROR_MSG.NERR_PARAM_VALUE_ERROR)
{
    static readonly TimeSpan Period = TimeSpan.FromHours(1);

    readonly ConcurrentDictionary<IPAddress, int> counts = [];
    long periodStart;

    /// <exception cref="Refusal">The limit has been exceeded.</exception>
    public void Count(IPAddress? address)
    {
        if (clock.GetElapsedTime(Volatile.Read(ref periodStart)) > Period)
        {
            counts.Clear();
            Volatile.Write(ref periodStart, clock.GetTimestamp());
        }
        if (counts.AddOrUpdate(Household.Of(address), 1, static (_, count) => count + 1) > max)
            throw new Refusal(error);
    }
}
