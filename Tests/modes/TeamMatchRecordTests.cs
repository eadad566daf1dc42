using System.Numerics;
using NetMessage;
using pv;
using Q4;
using static Q4.eShotInfoType;

namespace Plumefrolic.Tests;

public sealed class TeamMatchRecordTests
{
    static TeamMatchShotInfo Shot(eShotInfoType type, TERRAINGROUP end, eIMPACT_ZONE hit = eIMPACT_ZONE.MAX, float left = 0f) =>
        new() { ShotInfoType = type, ShotEndTerrain = end, ShotImpactResult = hit, RemainDist = left };

    [Fact]
    public void Figures_cover_what_was_shown_and_are_never_rounded_up()
    {
        var hole = new TeamMatchShotData
        {
            ShotDatas =
            [
                Shot(TEE_SHOT, TERRAINGROUP.TG_FAIRWAY, eIMPACT_ZONE.PERFECT), Shot(FIELD_SHOT, TERRAINGROUP.TG_BUNKER, eIMPACT_ZONE.GOOD),
                Shot(FIELD_SHOT, TERRAINGROUP.TG_FAIRWAY, eIMPACT_ZONE.NICE), Shot(APPROACH, TERRAINGROUP.TG_GREEN, eIMPACT_ZONE.NICE, left: 4.567f),
                Shot(PUTTING, TERRAINGROUP.TG_GREEN), Shot(PUTTING, TERRAINGROUP.TG_GREEN),
            ],
        };
        hole.ShotDatas[^1].IsHoleOut = true;
        Assert.False(hole.IsPlayShotHoleOut());
        hole.ShotComplete(1);
        Assert.Equal((1f, 0f, 1, 0), (hole.FairwayInRegulation, hole.GreenRate, hole.PerfectCount, hole.PuttingCount));
        hole.ShotComplete(6);
        Assert.Equal((0.66f, 1f, 4.56f, 2, 2, 4), (hole.FairwayInRegulation, hole.GreenRate, hole.AverageNearPin, hole.NiceCount, hole.PuttingCount, hole.PuttingOutCount));
        Assert.True(hole.IsPlayShotHoleOut());
    }

    [Theory]
    [InlineData(0, 0, 10, 10, 0, 10, 10, 0, true)]
    [InlineData(0, 0, 10, 0, 10, 0, 20, 5, true)] // touching is crossing
    [InlineData(0, 0, 10, 0, 0, 0, 10, 0, false)] // parallels never cross
    [InlineData(0, 0, 10, 0, 11, -5, 11, 5, false)]
    public void Walls_stand_where_lines_cross(int x1, int y1, int x2, int y2, int x3, int y3, int x4, int y4, bool cross) =>
        Assert.Equal(cross, TeamMatchSimulator.LineSegmentsIntersection(new Vector2(x1, y1), new Vector2(x2, y2), new Vector2(x3, y3), new Vector2(x4, y4)));
}
