/*
 * Checks the figures that team matches report: those of one hole, those of a whole match, the
 * walls' line test and the friends' ranking. The holes are built by hand from CreateShot, and no
 * game has to run. TeamMatchShotData counts just the shots already shown, and TeamMatchStatistics
 * combines several such holes into texts. The ranking test goes through the FriendManager
 * singleton and deletes it at the end.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using NetMessage;
using Q4;
using static Q4.eShotInfoType;

namespace Plumefrolic.Tests;

public sealed class TeamMatchRecordTests
{
    /// <summary>
    /// The defaults are for shots whose impact and distance don't matter: MAX is counted neither as
    /// perfect nor as nice.
    /// </summary>
    static TeamMatchShotInfo CreateShot(eShotInfoType type, eTERRAIN_TYPE endTerrain, eIMPACT_ZONE impact = eIMPACT_ZONE.MAX,
        float remainingDistance = 0f) =>
        new() { ShotInfoType = type, EndTerrainType = endTerrain, ShotImpactResult = impact, RemainDist = remainingDistance };

    /// <summary>
    /// ShotComplete takes the number of shots shown, not an index. After 1, only the tee shot
    /// counts: 1 of 1 on the fairway. After all 6, it is 2 of 3 long shots, and 0.666 is cut to
    /// 0.66, just as 4.567 becomes 4.56.
    /// </summary>
    [Fact]
    public void Figures_cover_what_was_shown_and_are_never_rounded_up()
    {
        var hole = new TeamMatchShotData
        {
            ShotDatas =
            [
                CreateShot(TEE_SHOT, eTERRAIN_TYPE.FAIRWAY, eIMPACT_ZONE.PERFECT),
                CreateShot(FIELD_SHOT, eTERRAIN_TYPE.BUNKER, eIMPACT_ZONE.GOOD),
                CreateShot(FIELD_SHOT, eTERRAIN_TYPE.FAIRWAY, eIMPACT_ZONE.NICE),
                CreateShot(APPROACH, eTERRAIN_TYPE.GREEN, eIMPACT_ZONE.NICE, remainingDistance: 4.567f),
                CreateShot(PUTTING, eTERRAIN_TYPE.GREEN), CreateShot(PUTTING, eTERRAIN_TYPE.GREEN),
            ],
        };
        hole.ShotDatas[^1].IsHoleOut = true;
        // The last putt is marked as holed, but nobody has seen it yet, so the hole must not give
        // away its end.
        Assert.False(hole.IsPlayShotHoleOut());
        hole.ShotComplete(1);
        Assert.Equal((1f, 0f, 1, 0), (hole.FairwayInRegulation, hole.GreenRate, hole.PerfectCount, hole.PuttingCount));
        hole.ShotComplete(6);
        Assert.Equal((0.66f, 1f, 4.56f, 2, 2, 4),
            (hole.FairwayInRegulation, hole.GreenRate, hole.AverageNearPin, hole.NiceCount, hole.PuttingCount, hole.PuttingOutCount));
        Assert.True(hole.IsPlayShotHoleOut());
    }

    /// <summary>On one hole, the green is reached from the tee, and the next hole hasn't begun.</summary>
    [Fact]
    public void Holes_without_a_long_shot_or_an_approach_do_not_distort_the_figures()
    {
        var usualHole =
            new TeamMatchShotData
            {
                ShotDatas = [CreateShot(TEE_SHOT, eTERRAIN_TYPE.FAIRWAY), CreateShot(APPROACH, eTERRAIN_TYPE.GREEN, remainingDistance: 6f)],
                PlayShotCount = 2
            };
        var greenReachedFromTee =
            new TeamMatchShotData { ShotDatas = [CreateShot(TEE_SHOT, eTERRAIN_TYPE.GREEN, remainingDistance: 3f)], PlayShotCount = 1 };
        greenReachedFromTee.ShotDatas[0].IsOneOn = true;
        // If the 3 m of the tee shot counted as an approach, the average would drop from 6 to 4.5.
        // If the empty hole counted as zero, the percentages would fall below 100%.
        TeamMatchStatistics usualStatistics = new([usualHole]),
            combinedStatistics = new([usualHole, greenReachedFromTee, new TeamMatchShotData()]);
        Assert.Equal(("100%", "100%", usualStatistics.NearPin),
            (combinedStatistics.Fairways, combinedStatistics.Greens, combinedStatistics.NearPin));
        TeamMatchStatistics statisticsWithoutApproach = new([greenReachedFromTee]);
        // With nothing to measure, a dash appears instead of 0%, which would read as a failure.
        Assert.Equal(("-", "-", "-"),
            (statisticsWithoutApproach.Fairways, statisticsWithoutApproach.Greens, statisticsWithoutApproach.NearPin));
    }

    /// <summary>
    /// The first two points form one segment, the last two the other. The first pair crosses at (5,
    /// 5). In the last row, the lines would meet at x = 11, one past the end of the first segment,
    /// so the segments' ends matter.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 10, 10, 0, 10, 10, 0, true)]
    [InlineData(0, 0, 10, 0, 10, 0, 20, 5, true)] // touching counts as crossing
    [InlineData(0, 0, 10, 0, 0, 0, 10, 0, false)] // parallel lines never cross
    [InlineData(0, 0, 10, 0, 11, -5, 11, 5, false)]
    public void Walls_stand_where_lines_cross(int x1, int y1, int x2, int y2, int x3, int y3, int x4, int y4, bool expectedCrossing) =>
        Assert.Equal(expectedCrossing, TeamMatchSimulator.LineSegmentsIntersection(new Vector2(x1, y1), new Vector2(x2, y2),
            new Vector2(x3, y3), new Vector2(x4, y4)));

    [Fact]
    public void Friends_are_ranked_under_their_friend_list_names()
    {
        FriendManager.Instance.SetServerFriendInfo(new FRIEND_INFO { friendVexaKey = 7, teamName = "Larks".ToCharArray() });
        // Team 8 has neither a userId nor an entry in the friend list, so its row is dropped, and
        // team 7 moves up to place 1. Places are counted after that.
        List<TeamRankLine> lines = TeamRankLine.Parse(
            JsonNode.Parse("""[{"vexaKey":"8","lp":"990"},{"vexaKey":"7","lp":"940","leaderCharIndex":1}]"""));
        Assert.Equal([new TeamRankLine(1, 7, "Larks", eCHAR_TYPE.D02, 940)], lines);
        // Here userId supplies the name, a numeric "score" replaces the textual "lp", and a
        // missing leaderCharIndex means D01.
        Assert.Equal([new TeamRankLine(1, 8, "Gulls", eCHAR_TYPE.D01, 990)],
            TeamRankLine.Parse(JsonNode.Parse("""[{"vexaKey":"8","userId":"Gulls","score":990}]""")));
        // The singleton outlives the test, and friend 7 would otherwise still be known to later
        // ones.
        FriendManager.Delete();
    }
}
