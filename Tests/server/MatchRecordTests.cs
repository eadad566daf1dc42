using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class MatchRecordTests
{
    [Fact]
    public void No_hole_counts_twice_for_its_fairway_or_green()
    {
        const int notPlayed = 99;
        var record = new MatchRecord();
        record.Add(new SCOREINFO { score = [0, -1, notPlayed], fairwayCnt = 4, greenCnt = 1 }, won: true);
        Assert.Equal((2, 2, 1), (record.Holes, record.Fairways, record.Greens));
    }
}
