using System.Numerics;
using System.Text.Json.Nodes;
using NetMessage;
using Q4;
using static Q4.eShotInfoType;

namespace Plumefrolic.Tests;

public sealed class TeamMatchRecordTests
{
    static TeamMatchShotInfo Shot(eShotInfoType type, eTERRAIN_TYPE end, eIMPACT_ZONE hit = eIMPACT_ZONE.MAX, float left = 0f) =>
        new() { ShotInfoType = type, EndTerrainType = end, ShotImpactResult = hit, RemainDist = left };

    [Fact]
    public void Figures_cover_what_was_shown_and_are_never_rounded_up()
    {
        var hole = new TeamMatchShotData
        {
            ShotDatas =
            [
                Shot(TEE_SHOT, eTERRAIN_TYPE.FAIRWAY, eIMPACT_ZONE.PERFECT), Shot(FIELD_SHOT, eTERRAIN_TYPE.BUNKER, eIMPACT_ZONE.GOOD),
                Shot(FIELD_SHOT, eTERRAIN_TYPE.FAIRWAY, eIMPACT_ZONE.NICE),
                Shot(APPROACH, eTERRAIN_TYPE.GREEN, eIMPACT_ZONE.NICE, left: 4.567f),
                Shot(PUTTING, eTERRAIN_TYPE.GREEN), Shot(PUTTING, eTERRAIN_TYPE.GREEN),
            ],
        };
        hole.ShotDatas[^1].IsHoleOut = true;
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
        var plain =
            new TeamMatchShotData
            {
                ShotDatas = [Shot(TEE_SHOT, eTERRAIN_TYPE.FAIRWAY), Shot(APPROACH, eTERRAIN_TYPE.GREEN, left: 6f)],
                PlayShotCount = 2
            };
        var reached = new TeamMatchShotData { ShotDatas = [Shot(TEE_SHOT, eTERRAIN_TYPE.GREEN, left: 3f)], PlayShotCount = 1 };
        reached.ShotDatas[0].IsOneOn = true;
        TeamMatchStatistics alone = new([plain]), together = new([plain, reached, new TeamMatchShotData()]);
        Assert.Equal(("100%", "100%", alone.NearPin), (together.Fairways, together.Greens, together.NearPin));
        TeamMatchStatistics none = new([reached]);
        Assert.Equal(("-", "-", "-"), (none.Fairways, none.Greens, none.NearPin));
    }

    [Theory]
    [InlineData(0, 0, 10, 10, 0, 10, 10, 0, true)]
    [InlineData(0, 0, 10, 0, 10, 0, 20, 5, true)] // touching counts as crossing
    [InlineData(0, 0, 10, 0, 0, 0, 10, 0, false)] // parallel lines never cross
    [InlineData(0, 0, 10, 0, 11, -5, 11, 5, false)]
    public void Walls_stand_where_lines_cross(int x1, int y1, int x2, int y2, int x3, int y3, int x4, int y4, bool cross) =>
        Assert.Equal(cross, TeamMatchSimulator.LineSegmentsIntersection(new Vector2(x1, y1), new Vector2(x2, y2),
            new Vector2(x3, y3), new Vector2(x4, y4)));

    [Fact]
    public void Friends_are_ranked_under_their_friend_list_names()
    {
        FriendManager.Instance.SetServerFriendInfo(new FRIEND_INFO { friendVexaKey = 7, teamName = "Larks".ToCharArray() });
        List<TeamRankLine> lines = TeamRankLine.Read(
            JsonNode.Parse("""[{"vexaKey":"8","lp":"990"},{"vexaKey":"7","lp":"940","leaderCharIndex":1}]"""));
        Assert.Equal([new TeamRankLine(1, 7, "Larks", eCHAR_TYPE.D02, 940)], lines);
        Assert.Equal([new TeamRankLine(1, 8, "Gulls", eCHAR_TYPE.D01, 990)],
            TeamRankLine.Read(JsonNode.Parse("""[{"vexaKey":"8","userId":"Gulls","score":990}]""")));
        FriendManager.Delete();
    }
}
