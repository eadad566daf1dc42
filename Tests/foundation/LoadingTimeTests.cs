using Engine;

namespace Plumefrolic.Tests;

public sealed class LoadingTimeTests : WorldTest
{
    [Fact]
    public void Repeated_loads_count_once_from_the_first_start()
    {
        using var time = new ManualTime();
        List<string> logLines = [];
        void CollectLine(LogLevel level, string text) => logLines.Add(text);
        Log.Written += CollectLine;
        try
        {
            CUtil.ResetTotalTime();
            CUtil.BeginLoadingTime("hole");
            time.Milliseconds += 1000;
            CUtil.BeginLoadingTime("hole");
            time.Milliseconds += 500;
            CUtil.EndLoadingTime("hole");
            time.Milliseconds += 4000;
            CUtil.EndLoadingTime("hole");
            CUtil.PrintTotalTime();
        }
        finally
        {
            Log.Written -= CollectLine;
        }
        Assert.Equal(["Loading took 1.500 s"], logLines);
    }

    sealed class ManualTime : TimeProvider, IDisposable
    {
        readonly TimeProvider previousClock = Clock.Device;

        public ManualTime() => Clock.Device = this;

        public long Milliseconds { get; set; }

        public override long TimestampFrequency => 1000;

        public override long GetTimestamp() => Milliseconds;

        public void Dispose() => Clock.Device = previousClock;
    }
}
