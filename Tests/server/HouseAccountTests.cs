using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class HouseAccountTests
{
    /// <summary>
    /// A profile takes each number from a different record: that of all rounds, of the courses, and of the shots by their length.
    /// </summary>
    [Fact]
    public void House_players_chip_ins_are_the_same_everywhere()
    {
        foreach (HousePlayer player in HousePlayers.All)
        {
            Account account = HouseAccounts.Find(player.Key)!;
            int chipInCount = account.Get<GAME_RECORD>().chipInSuccessCnt;
            Assert.InRange(chipInCount, 1, int.MaxValue); // the profile also shows the longest one
            Assert.Equal(chipInCount, account.All<COURSE_RECORD>().Where(static record => record.charSlot == eCHAR_TYPE.ALL)
                .Sum(static record => record.chipInSuccessCnt));
            Assert.Equal(chipInCount, account.All<SHOT_RECORD>()
                .Single(static record => record.type == (byte)eSHOT_RECORD_TYPE.CHIPIN_SUCCESS).shotCnt.Sum(static count => (int)count));
        }
    }

    /// <summary>A profile shows the courses whose first tee is a stage, and the sum of all holes.</summary>
    [Fact]
    public void House_players_have_played_only_courses_open_to_everybody()
    {
        IEnumerable<int> courseIds = HousePlayers.All.SelectMany(static player => HouseAccounts.Find(player.Key)!.All<COURSE_RECORD>())
            .Select(static record => record.courseId);
        Assert.All(courseIds.Distinct(), static course => Assert.True(Stages.Has(course * 100 + 1), $"{course}"));
    }
}
