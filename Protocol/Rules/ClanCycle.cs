using static NetMessage.eCO_OP_MISSION_STATE;

namespace NetMessage;

/// <summary>The repeating rounds of clan missions. Each consists of work, rest (when rewards can be claimed) and calculation.</summary>
public sealed record ClanCycle(DateTime Start, TimeSpan Work, TimeSpan Rest, TimeSpan Counting)
{
    /// <param name="Period">The number of the round, from 1; -1 before the first.</param>
    /// <param name="Left">The time until the next phase.</param>
    public readonly record struct Moment(eCO_OP_MISSION_STATE State, int Period, TimeSpan Left);

    TimeSpan Length => Work + Rest + Counting;

    public Moment At(DateTime now)
    {
        if (now < Start || Length < TimeSpan.FromMinutes(1)) return new Moment(NONE, -1, TimeSpan.Zero);
        int period = (int)((now - Start) / Length) + 1;
        TimeSpan into = now - Start - (period - 1) * Length;
        return into < Work ? new Moment(PROGRESS, period, Work - into) : into < Work + Rest ? new Moment(REST, period, Work + Rest - into)
            : new Moment(CALCULATION, period, Length - into);
    }

    /// <summary>The end of a round's work phase.</summary>
    public DateTime EndOfWork(int period) => Start + (period - 1) * Length + Work;
}
