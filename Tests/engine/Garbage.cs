namespace Plumefrolic.Tests;

static class Garbage
{
    const int Rounds = 5;

    /// <summary>
    /// How many bytes something leaves whenever it is done. The runtime itself leaves a few now and then, and a picture may just be read:
    /// that falls into some rounds, but not into all.
    /// </summary>
    /// <param name="before">Done before each round and not measured.</param>
    public static long Least(Action work, Action? before = null)
    {
        long least = long.MaxValue;
        for (int round = 0; round < Rounds && least > 0; round++)
        {
            before?.Invoke();
            long start = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - start);
        }
        return least;
    }
}
