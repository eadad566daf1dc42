namespace Plumefrolic.Tests;

static class Allocations
{
    const int Rounds = 5;

    /// <summary>
    /// Measures how many bytes some work allocates every time. Now and then, the runtime also allocates some, or a picture is being loaded,
    /// but not in every round.
    /// </summary>
    /// <param name="prepare">Runs before each round, and isn't measured.</param>
    public static long MeasureMin(Action work, Action? prepare = null)
    {
        long min = long.MaxValue;
        for (int round = 0; round < Rounds && min > 0; round++)
        {
            prepare?.Invoke();
            long startBytes = GC.GetAllocatedBytesForCurrentThread();
            work();
            min = Math.Min(min, GC.GetAllocatedBytesForCurrentThread() - startBytes);
        }
        return min;
    }
}
