namespace Plumefrolic.Tests;

static class Garbage
{
    const int Rounds = 5;

    /// <summary>
    /// The bytes of garbage that some work leaves every time. The runtime leaves a few now and then, and a picture may be loading, but not
    /// in every round.
    /// </summary>
    /// <param name="before">Runs before each round, and isn't measured.</param>
    public static long Min(Action work, Action? before = null)
    {
        long min = long.MaxValue;
        for (int round = 0; round < Rounds && min > 0; round++)
        {
            before?.Invoke();
            long start = GC.GetAllocatedBytesForCurrentThread();
            work();
            min = Math.Min(min, GC.GetAllocatedBytesForCurrentThread() - start);
        }
        return min;
    }
}
