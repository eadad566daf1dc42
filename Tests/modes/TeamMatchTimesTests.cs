using NetMessage;

namespace Plumefrolic.Tests;

public sealed class TeamMatchTimesTests
{
    static readonly DateTime Start = new(2025, 1, 6);

    static readonly TeamMatchTimes Times = new(Start, CycleHours: 168, BreakHours: 1, SeasonHours: 165, FinishHours: 2);

    [Theory]
    [InlineData(-1, false, 0, true)]
    [InlineData(0, true, 0, false)]
    [InlineData(0.5, true, 0, false)]
    [InlineData(1, false, 1, true)]
    [InlineData(165.9, false, 1, true)]
    [InlineData(166.1, true, 1, false)]
    [InlineData(168, true, 1, false)]
    [InlineData(168.99, true, 1, false)]
    [InlineData(169, false, 2, true)]
    public void The_season_is_either_open_or_being_settled(double hours, bool isFinishing, int season, bool isOpen)
    {
        DateTime now = Start.AddHours(hours);
        Assert.Equal((isFinishing, season), (Times.IsFinishing(now), Times.SeasonAt(now)));
        Assert.Equal(isOpen && hours > 0, Times.IsOpen(now));
    }

    [Fact]
    public void A_cycle_in_its_first_hour_counts_from_that_hour()
    {
        Assert.Equal(Start.AddHours(169), Times.BreakEnd(Start.AddHours(168.5)));
        Assert.Equal(Start.AddHours(166), Times.FinishStart(Start.AddHours(5)));
    }

    [Theory]
    [InlineData(24)]
    [InlineData(24.5)] // the goods were just renewed, so the next ones are a day away
    [InlineData(30.2)]
    [InlineData(47.9)]
    public void Goods_are_renewed_at_regular_intervals(double hours)
    {
        DateTime now = Start.AddHours(hours);
        Assert.Equal((Start.AddHours(24), Start.AddHours(48)), (Times.LastRefresh(now, 24), Times.NextRefresh(now, 24)));
    }
}
