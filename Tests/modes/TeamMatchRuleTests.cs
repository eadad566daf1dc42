/*
 * Checks the rules of the team match season: grades, courses, bonuses, presents and the season's
 * end. Small tables in a PackedContent take the place of the game's data, and the constructor lets
 * a separate TeamMatchManager parse them. The tests then set ServerInfoData or the time and ask
 * the manager. Expected values follow from the rows of these tables, so a change to a row affects
 * the tests that use it.
 */
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TeamMatchRuleTests : WorldTest
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so the tables are in place when Parse
    /// reads them. The season's phases are hours and fill the cycle: 1 + 165 + 2 = 168. MIN_RANK is
    /// the worse place: 3 and 1 mean places 1 to 3, while 0 and 0 mean no limit.
    /// </summary>
    readonly PackedContent content = new(
        ("tables/TEAMMATCH_SCHEDULE_TABLE.csv",
            "SEASON_START:text,SEASON_CYCLE:int,OPEN_SEASON_READY:int,OPEN_SEASON:int,OPEN_SEASON_FINISH:int\n2025-01-06 00:00,168,1,165,2\n"),
        ("tables/TEAMMATCH_GRADE_TABLE.csv",
            "ID:int,MIN_LP:int,MAX_LP:int,MIN_RANK:int,MAX_RANK:int,STAGE_GROUP:int\n1,0,1199,0,0,1\n2,1200,20000,3,1,2\n3,1200,20000,0,0,2\n"),
        ("texts/9_TOUR.csv", "KEY,ENG\nTOUR_RANK2,Place {0}\n"),
        ("tables/TEAMMATCH_COURSE_TABLE.csv", "STAGE_GROUP_1:int,STAGE_GROUP_2:int\n1015,1025\n0,1035\n"),
        ("tables/TEAMMATCH_BUFF_MEMBER_TABLE.csv", "MEMBER_COUNT:int,BUFF_VALUE:float\n3,2.5\n4,1\n"),
        ("tables/TEAMMATCH_BUFF_COURSE_TABLE.csv",
            "STAGE_ID:int,CHA_GROUP_1:eCHAR_TYPE,CHA_GROUP_2:eCHAR_TYPE,BUFF_VLAUE:float\n1015,D01,D02,0.5\n"),
        ("tables/TEAMMATCH_BUFF_CADDIE_TABLE.csv",
            "INDEX:int,SEASON_CADDIE_ID:eCADDIE_TYPE,BUFF_VALUE:float,SEASON_BUFF_VALUE:float\n1,P01,1,1.5\n2,P02,1,1.2\n3,P03,1,1.5\n"),
        ("tables/TEAMMATCH_GRADE_REWARD_TABLE.csv",
            "ID:uint,LP:int,REWARD_TYPE_1:eITEM_TYPE,REWARD_TYPE_2:eITEM_TYPE,REWARD_NCOUNT_1:int,REWARD_NCOUNT_2:int,REWARD_NCOUNT_2_DISPLAY:int\n"
            + "1,1000,NONE,CASH,0,5,50\n2,1040,NONE,NONE,0,0,0\n3,1080,NONE,CASH,0,5,5\n"));

    readonly TeamMatchManager teamMatches = new();

    public TeamMatchRuleTests()
    {
        teamMatches.Parse();
        // Fixes the season for the bonuses that depend on it: in this one, P02 and D02 are
        // favoured, P01 and D01 aren't.
        teamMatches.Data.SeasonId = 7;
    }

    public override void Dispose()
    {
        content.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// The second grade wants 1200 to 20000 points and places 1 to 3, the third the same points at
    /// any place. 30000 points lie beyond all ranges and fall back to the first grade.
    /// </summary>
    [Theory]
    [InlineData(1500, 2, 2)]
    [InlineData(1500, 9, 2)] // no grade includes that place, so the first one with these points applies
    [InlineData(1500, 0, 2)]
    [InlineData(30000, 5, 1)]
    public void Points_and_rank_determine_the_grade(int points, int rank, int grade) =>
        Assert.Equal(grade, teamMatches.GetTeamMatchGradeInfoByLP(points, rank)!.id);

    [Fact]
    public void A_grade_reserved_for_certain_ranks_names_them()
    {
        // The range is written with the text TOUR_RANK2, so the texts must be loaded before
        // RankRange is read.
        CTextData.Instance.Parse();
        Assert.Equal(["", "Place 1~3", ""], teamMatches.TeamMatchGradeDic.Values.Select(static grade => grade.RankRange));
    }

    [Fact]
    public void A_course_requires_a_certain_grade()
    {
        TeamMatchGradeInfo high = teamMatches.GetTeamMatchGradeInfo(2)!;
        // Courses are named by the stage number without its last digit: 1015 is course 101. 101
        // stands in the first column, 103 in the second and 999 in neither, which gives 0.
        Assert.Equal([(1, true), (2, false), (0, false)],
            new[] { 101, 103, 999 }.Select(course => teamMatches.GetCourseRequiredInfo(course, high)));
        // The 0 in the second row just fills the shorter column and must not appear as a course.
        Assert.Equal([101], teamMatches.GetTeamMatchPlayableStageIndicesByGroupNum(1));
        Assert.Equal([1035], teamMatches.GetTeamMatchStageNumByStageIndex(103, 2));
    }

    [Fact]
    public void Golfers_course_and_caddie_add_whole_points()
    {
        // D01 plays twice but counts once, so three different golfers earn 2.5, which becomes 2.
        Assert.Equal(2, teamMatches.GetMemberSetBuff([eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D01, eCHAR_TYPE.D03])[0]);
        // This method returns the points to add, and nothing for a golfer who isn't favoured,
        // whereas GetCaddieBuff returns the new totals.
        Assert.Equal([5, 0, 0, 0, 0], teamMatches.GetCourseCharacterBuff(1015, [95, 0, 0, 0, 0], eCHAR_TYPE.D02));
        Assert.Equal(0, teamMatches.GetCourseCharacterBuff(1015, [95, 0, 0, 0, 0], eCHAR_TYPE.D01)[0]);
        // P02's season value is 1.2: 3 becomes 3.6 and then 4, and 25 becomes 30. P01 keeps the
        // factor 1, although his season value would be 1.5.
        Assert.Equal([4, 30, 0, 0, 0], teamMatches.GetCaddieBuff([3, 25, 0, 0, 0], eCADDIE_TYPE.P02));
        Assert.Equal([3, 25, 0, 0, 0], teamMatches.GetCaddieBuff([3, 25, 0, 0, 0], eCADDIE_TYPE.P01));
    }

    /// <param name="claimedId">The points of the last present that was taken.</param>
    [Theory]
    [InlineData(0, 0, true, 1)]
    [InlineData(1, 1079, false, 3)]
    [InlineData(1, 1080, true, 3)]
    [InlineData(3, 5000, false, TeamMatchManager.NoReward)]
    public void A_present_waits_at_every_step_the_player_reached(int claimedId, int points, bool isClaimable, int nextId)
    {
        // The second step, at 1040, holds no present and is skipped, so after 1 comes 3, which
        // opens at exactly 1080. The first present can be taken even with 0 points.
        teamMatches.ServerInfoData = new TEAMRANKING_INFO { progressLp = points };
        Assert.Equal((isClaimable, nextId),
            (teamMatches.IsMatchProgressReceivedPossible(claimedId), teamMatches.GetTeamMatchProgressNextRewardId(claimedId)));
    }

    /// <summary>A player who has lost points still appears on the way.</summary>
    [Theory]
    [InlineData(0, 900, 1)]
    [InlineData(1, 900, 1)]
    [InlineData(1, 1041, 3)]
    [InlineData(3, 5000, 3)]
    public void The_ladder_opens_at_a_present_or_at_the_players_step(int claimedId, int points, int expectedStep)
    {
        // progressLp is at least 1079, one short of the third step, so presents don't interfere
        // once the first is taken. The goal is then the next step above the current points: 1 for
        // 900, 3 for 1041. Past the last step, it stays there.
        teamMatches.ServerInfoData =
            new TEAMRANKING_INFO { progressRewardId = claimedId, ladderPoint = points, progressLp = Math.Max(points, 1079) };
        Assert.Equal(expectedStep, teamMatches.GetTeamMatchProgressGoal());
    }

    /// <summary>
    /// The season is open from hour 1 to hour 166, so 165 is still inside and 167 is in the closing
    /// phase. Hour 177 is 9 hours into the next cycle, but the player's data still has season 1.
    /// </summary>
    [Theory]
    [InlineData(165, false)]
    [InlineData(167, true)]
    [InlineData(177, true)] // the next one has already begun
    public void A_season_is_over_even_for_those_who_slept_through_its_end(int hours, bool isOver)
    {
        teamMatches.ServerInfoData = new TEAMRANKING_INFO { seasonId = 1 };
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2025, 1, 6).AddHours(hours).DBTIMESTAMP());
        Assert.Equal(isOver, teamMatches.IsSeasonOver);
    }
}
