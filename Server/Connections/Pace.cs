namespace Plumefrolic.Server;

/// <summary>Lets only so many things through in a second.</summary>
sealed class Pace(int most, TimeProvider clock)
{
    long begun;
    int count;

    public bool Allows()
    {
        if (count == 0 || clock.GetElapsedTime(begun) >= TimeSpan.FromSeconds(1)) (begun, count) = (clock.GetTimestamp(), 0);
        return ++count <= most;
    }
}
