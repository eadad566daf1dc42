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

    /// <summary>Otherwise, the result shows fewer points than the score card.</summary>
    [Fact]
    public void Good_strokes_are_remembered_after_missed_turns()
    {
        var memory = new SharedRoundMemory { Holes = [new Record { mHole = 1, mShotCount = 1, mScore = -3, mPerfectCount = 1 }] };
        var reportedStroke = new Q4.GAME.ShotRecord { mHole = 1, mShotCount = 5, mScore = 1 };
        memory.Complete(reportedStroke);
        Assert.Equal((1, 5, 1), (reportedStroke.mPerfectCount, reportedStroke.mShotCount, reportedStroke.mScore));
    }
}
