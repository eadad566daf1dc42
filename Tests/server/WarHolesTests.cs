using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class WarHolesTests
{
    [Theory]
    [InlineData(20101, -5, 143)]
    [InlineData(21202, 2, 100)]
    public void The_holes_of_a_house_player_come_to_his_round(int stage, int score, int birdPoints)
    {
        CLUB_WAR_MEMBER_RECORD_DATA[] parts = [.. WarHoles.OfHouse(new WarScore(1, 1, eCHAR_TYPE.D02, stage, score, birdPoints)).Select(static record => record.recordData)];
        Assert.True(parts.Length > 1); // one for each par
        Assert.Equal((score, birdPoints), (parts.Sum(static part => part.totalUserScore), parts.Sum(static part => part.totalBirdPoint)));
    }
}
