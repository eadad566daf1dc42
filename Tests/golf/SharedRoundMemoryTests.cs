using Record = Q4.GAME.Record;

namespace Plumefrolic.Tests;

/// <summary>What a lost game remembers for the round to which it returns.</summary>
public sealed class SharedRoundMemoryTests
{
    /// <summary>Only holes that were holed out are paid, and the strokes look the same.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_hole_stays_given_up_or_holed_out(bool isHoledOut)
    {
        var memory = new SharedRoundMemory { Holes = [new Record { mHole = 1, mShotCount = 3, mHoleOut = isHoledOut, mPerfectCount = 2 }] };
        var reportedHole = new Record { mHole = 1, mShotCount = 3, mHoleOut = true };
        memory.Complete(reportedHole);
        Assert.Equal((isHoledOut, 2), (reportedHole.mHoleOut, reportedHole.mPerfectCount));
    }
}
