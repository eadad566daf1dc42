using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class WarHolesTests
{
    [Theory]
    [InlineData(20101, -5, 143)]
    [InlineData(21202, 2, 100)]
    [InlineData(20201, -5, 150)]
    public void A_house_players_holes_match_his_round(int stage, int score, int birdPoints)
    {
        CLUB_WAR_MEMBER_RECORD_DATA[] records =
            [.. WarHoles.OfHouse(new WarScore(1, 1, eCHAR_TYPE.D02, stage, score, birdPoints)).Select(static record => record.recordData)];
        Assert.True(records.Length > 1); // one for each par
        // nobody putts from the tee
        Assert.All(records, static record => Assert.True(record.totalShot - record.totalPutt >= record.totalHoleCount));
        Assert.Equal((score, birdPoints),
            (records.Sum(static record => record.totalUserScore), records.Sum(static record => record.totalBirdPoint)));
    }

    [Fact]
    public void A_player_who_never_reaches_the_green_is_as_far_from_the_pin_as_his_ball()
    {
        var hole = new Stages.Hole(1, "C01_01", Tee: 1, Par: 4, Length: 300);
        Assert.Equal(3000 + 800, WarHoles.Sum([(hole, new HolePlay()), (hole, new HolePlay { Strokes = 7, DistanceToCup = 80f })])
            .Single().totalNearPin);
    }
}
