using Engine;

namespace Plumefrolic.Tests;

public sealed class LoadingTimeTests : WorldTest
{
    [Fact]
    public void Repeated_loads_count_once_from_the_first_start()
    {
        using var watch = new Stopwatch();
        List<string> told = [];
        void Hear(LogLevel level, string text) => told.Add(text);
        Log.Written += Hear;
        try
        {
            CUtil.ResetTotalTime();
            CUtil.BeginLoadingTime("hole");
            watch.Milliseconds += 1000;
            CUtil.BeginLoadingTime("hole");
            watch.Milliseconds += 500;
            CUtil.EndLoadingTime("hole");
            watch.Milliseconds += 4000;
            CUtil.EndLoadingTime("hole");
            CUtil.PrintTotalTime();
        }
        finally
        {
            Log.Written -= Hear;
        }
        Assert.Equal(["Loading took 1.500 s"], told);
    }

    sealed class Stopwatch : TimeProvider, IDisposable
    {
        readonly TimeProvider before = Clock.Device;

        public Stopwatch() => Clock.Device = this;

        public long Milliseconds { get; set; }

        public override long TimestampFrequency => 1000;

        public override long GetTimestamp() => Milliseconds;

        public void Dispose() => Clock.Device = before;
    }
}
