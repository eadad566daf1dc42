using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>Seasons begin on a Monday at midnight and last four weeks. A game lasts two days.</summary>
public sealed class WarScheduleTests
{
    [Theory]
    [InlineData("2025-01-05 23:59", eCLUB_WAR_SEASON_PERIOD.NONE, 0, eCLUB_WAR_GAME_PERIOD.NONE, "2025-01-06 00:00")]
    [InlineData("2025-01-06 00:59", eCLUB_WAR_SEASON_PERIOD.READY, 0, eCLUB_WAR_GAME_PERIOD.NONE, "2025-01-06 01:00")]
    [InlineData("2025-01-06 01:00", eCLUB_WAR_SEASON_PERIOD.OPEN, 1, eCLUB_WAR_GAME_PERIOD.MATCHING, "2025-01-06 02:00")]
    [InlineData("2025-01-06 02:00", eCLUB_WAR_SEASON_PERIOD.OPEN, 1, eCLUB_WAR_GAME_PERIOD.PLAYING, "2025-01-08 00:00")]
    [InlineData("2025-01-08 00:45", eCLUB_WAR_SEASON_PERIOD.OPEN, 1, eCLUB_WAR_GAME_PERIOD.BREAK, "2025-01-08 01:00")]
    [InlineData("2025-02-01 00:15", eCLUB_WAR_SEASON_PERIOD.OPEN, 13, eCLUB_WAR_GAME_PERIOD.CLEANING, "2025-02-01 00:30")]
    // there is no break before a game that never comes
    [InlineData("2025-02-01 00:45", eCLUB_WAR_SEASON_PERIOD.OPEN, 0, eCLUB_WAR_GAME_PERIOD.NONE, "2025-02-01 22:00")]
    // too late for another game
    [InlineData("2025-02-01 12:00", eCLUB_WAR_SEASON_PERIOD.OPEN, 0, eCLUB_WAR_GAME_PERIOD.NONE, "2025-02-01 22:00")]
    [InlineData("2025-02-01 23:00", eCLUB_WAR_SEASON_PERIOD.CLEANNING, 0, eCLUB_WAR_GAME_PERIOD.NONE, "2025-02-02 00:00")]
    [InlineData("2025-02-03 03:00", eCLUB_WAR_SEASON_PERIOD.OPEN, 14, eCLUB_WAR_GAME_PERIOD.PLAYING, "2025-02-05 00:00")]
    public void Every_moment_has_a_phase(string now, eCLUB_WAR_SEASON_PERIOD season, int game, eCLUB_WAR_GAME_PERIOD gamePhase, string next)
    {
        WarSchedule.Status moment = WarSchedule.At(DateTime.Parse(now));
        Assert.Equal((season, game, gamePhase, DateTime.Parse(next)), (moment.SeasonPhase, moment.Game, moment.GamePhase, moment.Next));
    }

    [Theory]
    [InlineData("2025-01-08 00:29", 0)] // results of rounds that began in time are still accepted
    [InlineData("2025-01-08 00:30", 1)]
    [InlineData("2025-02-02 12:00", 13)]
    [InlineData("2025-02-04 12:00", 13)]
    [InlineData("2025-02-05 00:30", 14)]
    public void A_game_is_over_when_its_last_rounds_are_in(string now, int last) =>
        Assert.Equal(last, WarSchedule.LastFinishedGame(DateTime.Parse(now)));
}
