/*
 * Checks how SingleMVPData chooses the holder of each league record. Values are entered per
 * category and player key, and CheckMVPStatus then compares them and settles the leader in MVPDic,
 * so it has to run before the dictionary is read. With equal values, the player listed earlier
 * leads.
 */
using Q4;
using static Plumefrolic.eRECORD_CATEGORY;

namespace Plumefrolic.Tests;

/// <summary>The leaders of a league season in each record.</summary>
public sealed class LeagueRecordTests : WorldTest
{
    static readonly SingleLeaguePlayer[] Players = [new() { userVexaKey = 1 }, new() { userVexaKey = 2 }, new() { userVexaKey = 3 }];

    [Theory]
    [InlineData(AVERAGE_SCORE, -0.5f, 0.2f, 0.1f, 1)]
    [InlineData(AVERAGE_SCORE, 0.4f, 0.2f, 0.2f, 2)]
    [InlineData(PUTTING_DISTANCE, 4f, 9f, 12f, 3)]
    [InlineData(CHIPIN_COUNT, 0f, 0f, 0f, 1)]
    public void The_best_value_leads_and_the_better_rank_breaks_ties(eRECORD_CATEGORY category, float first, float second, float third,
        long leader)
    {
        var season = new SingleMVPData();
        // Entered from last to first, so that the leader of a tie can't simply be the first one
        // entered. Players 2 and 3 tie at 0.2 against 0.4, and 2 leads.
        season.InsertIntoOrModifyValue(category, third, 3);
        season.InsertIntoOrModifyValue(category, second, 2);
        season.InsertIntoOrModifyValue(category, first, 1);
        season.CheckMVPStatus(Players);
        Assert.Equal(leader, season.MVPDic[category].Key);
    }

    [Fact]
    public void Only_a_better_value_takes_over_a_record()
    {
        var season = new SingleMVPData();
        season.InsertIntoOrModifyValue(PUTTING_DISTANCE, 8f, 3);
        season.CheckMVPStatus(Players);
        // The 7 comes after the 8 was settled, so a check that looked only at the newest value
        // would hand the record to player 1.
        season.InsertIntoOrModifyValue(PUTTING_DISTANCE, 7f, 1);
        season.CheckMVPStatus(Players);
        Assert.Equal(new RecordHolder(3, 8f), season.MVPDic[PUTTING_DISTANCE]);
    }

    [Fact]
    public void A_player_who_never_reached_a_green_is_not_the_closest_to_the_pin()
    {
        var season = new SingleMVPData();
        season.InsertIntoOrModifyValue(AVERAGE_SCORE, 1f, 1);
        // Player 1 has no distance at all; taken as zero, it would beat the 6 of player 2.
        season.InsertIntoOrModifyValue(AVERAGE_NEARPIN, 6f, 2);
        season.CheckMVPStatus(Players);
        Assert.Equal((1, new RecordHolder(2, 6f)), (season.MVPDic[AVERAGE_SCORE].Key, season.MVPDic[AVERAGE_NEARPIN]));
    }

    [Fact]
    public void A_replayed_game_has_one_winner()
    {
        var season = new SingleMVPData();
        Assert.True(season.CheckAndSaveWinRecordForStroke(1, 101, 2));
        Assert.False(season.CheckAndSaveWinRecordForStroke(1, 101, 2));
        // Only the last argument differs from the win already saved, which is enough to make it a
        // new one.
        Assert.True(season.CheckAndSaveWinRecordForStroke(1, 101, 3));
    }

    [Fact]
    public void Records_are_found_again_at_the_next_start()
    {
        var season = new SingleMVPData();
        season.InsertIntoOrModifyValue(PUTTING_DISTANCE, 8f, 3);
        season.CheckMVPStatus(Players);
        LocalSaveManager.Instance.Save("records", season);
        // A failed load gives null here, which differs from the expected holder and fails the
        // test.
        Assert.Equal(new RecordHolder(3, 8f), LocalSaveManager.Instance.Load<SingleMVPData>("records")?.MVPDic[PUTTING_DISTANCE]);
    }
}
