using static NetMessage.eCO_OP_MISSION_STATE;

namespace NetMessage;

/// <summary>The repeating rounds of clan missions. Each consists of work, rest (when rewards can be claimed) and calculation.</summary>
public sealed record ClanCycle(DateTime Start, TimeSpan Work, TimeSpan Rest, TimeSpan Calculation)
{
    /// <param name="Period">The number of the round, from 1; -1 before the first.</param>
    /// <param name="TimeLeft">The time until the next phase.</param>
    public readonly record struct Status(eCO_OP_MISSION_STATE State, int Period, TimeSpan TimeLeft);

    TimeSpan Length => Work + Rest + Calculation;

    public Status At(DateTime now)
    {
        if (now < Start || Length < TimeSpan.FromMinutes(1)) return new Status(NONE, -1, TimeSpan.Zero);
        int period = (int)((now - Start) / Length) + 1;
        TimeSpan elapsed = now - Start - (period - 1) * Length;
        return elapsed < Work ? new Status(PROGRESS, period, Work - elapsed) : elapsed < Work + Rest
            ? new Status(REST, period, Work + Rest - elapsed)
            : new Status(CALCULATION, period, Length - elapsed);
    }

    /// <summary>The end of a round's work phase.</summary>
    public DateTime EndOfWork(int period) => Start + (period - 1) * Length + Work;
}
