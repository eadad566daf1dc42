namespace Plumefrolic.Server;

/// <summary>Lets only so many things through in a second.</summary>
sealed class Pace(int most, TimeProvider clock)
{
    static readonly TimeSpan Second = TimeSpan.FromSeconds(1), Moment = TimeSpan.FromMilliseconds(1);

    long begun;
    int count;

    /// <summary>What is left of the second.</summary>
    public TimeSpan Rest => Second - clock.GetElapsedTime(begun) is var rest && rest > Moment ? rest : Moment;

    public bool Allows()
    {
        if (count == 0 || clock.GetElapsedTime(begun) >= Second) (begun, count) = (clock.GetTimestamp(), 0);
        return ++count <= most;
    }
}
