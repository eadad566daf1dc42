using System.Numerics;
using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Tests;

public sealed class GroundTests : BallTest
{
    /// <summary>The worse the lie, the sooner a landing ball stops, measured in metres from the first bounce.</summary>
    [Fact]
    public void Every_lie_stops_the_ball_in_its_own_way()
    {
        float before = float.MaxValue;
        foreach (string lie in (string[])["coll_ROAD", "coll_FAIRWAY", "coll_SEMIROUGH", "coll_HEAVYROUGH", "coll_BUNKER"])
        {
            RayWorld.Current = new RayWorld();
            AddGround(lie);
            Launch(GetPointOnGround(20f), speed: 40f, angle: 15f, backSpin: 2500f);
            float roll = Ball.BallStoppedPosition.X - Ball.m_sBallPosRecord[Ball.m_nBallTerrainBoundIndexRecord[0]].X;
            Assert.InRange(roll, 0f, before - 0.5f);
            before = roll;
        }
    }

    /// <summary>Aims and marks have a place, but no height. A hill must not hide them below itself.</summary>
    [Fact]
    public void A_place_lies_on_the_hill_not_under_it()
    {
        AddGround("coll_OB_ROUGH", height: -4f);
        AddGround("coll_FAIRWAY", height: 12f);

        Assert.Equal(12f, CTerrain.Instance.GetGroundPoint(new Vector3(30f, 0f, 0f), out eTERRAIN_TYPE lie).Y, 0.001f);
        Assert.Equal(eTERRAIN_TYPE.FAIRWAY, lie);
    }

    /// <summary>By the slope of the green: uphill, a putt of 2 m/s stops sooner, and doesn't roll back.</summary>
    [Theory]
    [InlineData(-3, 4.5, 7)]
    [InlineData(0, 2.8, 3)]
    [InlineData(3, 1.8, 2.1)]
    [InlineData(9, 1, 1.3)]
    [InlineData(-9, 20, 400)]
    public void A_putt_feels_the_slope(float slope, float min, float max)
    {
        AddGround("coll_GREEN", fromX: -200f, toX: 200f, slope: slope);
        Vector3 from = GetPointOnGround(100f);

        Launch(from, speed: 2f, club: eCLUB_TYPE.CT_MP);

        Assert.InRange(Ball.BallStoppedPosition.X - from.X, min, max);
    }

    [Theory]
    [InlineData(25, 25)]
    [InlineData(35, 16)]
    [InlineData(50, 34)]
    public void A_ball_that_runs_into_a_bunkers_face_stays_in_its_sand(float slope, float speed)
    {
        AddGround("coll_FAIRWAY", toX: 60f);
        AddGround("coll_BUNKER", fromX: 60f, toX: 64f, slope: slope);

        Launch(GetPointOnGround(50f), speed, eCLUB_TYPE.CT_LP);

        Assert.True(Ball.m_bBunkerEggIn);
        Assert.InRange(Ball.BallStoppedPosition.Y, -0.1f, 0.1f);
        Assert.InRange(Ball.m_fBallTraceTime, 0.2f, 1f);
    }

    [Fact]
    public void A_rule_of_the_round_moves_the_bounds()
    {
        Assert.False(CTerrain.IsOBTerrainType(eTERRAIN_TYPE.ROAD));
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(new()
        {
            ruleType = eSPECIAL_RULE_CATEGORY.FIELD_OB_KEEP,
            ruleInfoIndex = [(int)eTERRAIN_TYPE.FAIRWAY, (int)eTERRAIN_TYPE.SEMIROUGH_OB],
        });
        Assert.True(CTerrain.IsOBTerrainType(eTERRAIN_TYPE.ROAD));
        Assert.False(CTerrain.IsOBTerrainType(eTERRAIN_TYPE.SEMIROUGH_OB));
        Assert.False(CTerrain.IsOBTerrainType(eTERRAIN_TYPE.HOLE));
    }

    /// <summary>Otherwise, players would have to watch the ball creep down the bank.</summary>
    [Theory]
    [InlineData("coll_HEAVYROUGH", 30)]
    [InlineData("coll_BUNKER", 25)]
    public void A_ball_on_a_steep_bank_soon_lies_still(string lie, float slope)
    {
        AddGround(lie, fromX: 0f, toX: 200f, slope: slope);

        Launch(GetPointOnGround(60f), speed: 12f, angle: 50f);

        Assert.InRange(Ball.m_fBallTraceTime, 1f, 8f);
    }

    [Theory]
    [InlineData(55, true)]
    [InlineData(12, false)]
    public void A_steep_landing_buries_the_ball_in_the_sand(float angle, bool isBuried)
    {
        AddGround("coll_BUNKER");

        Launch(GetPointOnGround(20f), speed: 30f, angle: angle);

        Assert.Equal(isBuried, Ball.m_bBunkerEggIn);
        if (isBuried) Assert.InRange(Ball.BallStoppedPosition.Y, -0.02f, CConst.BALL_RADIUS * 0.5f);
        else Assert.Equal(CConst.BALL_RADIUS, Ball.BallStoppedPosition.Y, 0.001f);
    }

    [Fact]
    public void Water_keeps_the_ball_that_falls_or_rolls_in()
    {
        AddGround("coll_FAIRWAY", toX: 60f);
        AddGround("coll_WATER", fromX: 60f, height: -0.3f);

        foreach (float speed in (float[])[12f, 30f])
        {
            Launch(GetPointOnGround(speed > 20f ? 20f : 55f), speed, angle: speed > 20f ? 30f : 1f);

            Assert.True(Ball.m_bWaterHazardIn);
            Assert.True(CTerrain.IsWaterTerrainType(Ball.BallStoppedTerrainType));
            Vector3 splash = Ball.m_sBallPosRecord[Ball.m_nWaterHazardInTraceOffset];
            Assert.InRange(splash.X, 59.5f, 110f);
            Assert.Equal(-0.3f, splash.Y, 0.2f);
            Assert.InRange(Ball.m_fBallTraceTime, 0.2f, 10f);
        }
    }

    /// <summary>
    /// Such a ball comes down along the surface without hitting it, and must not be found on the bottom of the sea, out of bounds.
    /// </summary>
    [Theory]
    [InlineData(0.005f)]
    [InlineData(0.04f)]
    public void A_ball_that_skims_the_water_sinks_in_it(float height)
    {
        AddGround("coll_WATER");
        AddGround("coll_OB_ROUGH", height: -4f);

        Launch(new Vector3(20f, height, 0f), speed: 10f);

        Assert.Equal(eTERRAIN_TYPE.WATERHAZARD, Ball.BallStoppedTerrainType);
        Assert.InRange(Ball.BallStoppedPosition.Y, -0.5f, 0f);
    }

    /// <summary>Far around a hole, land and sea are one coarse ground. Balls must not bounce on the waves as on grass.</summary>
    [Theory]
    [InlineData(0f, eTERRAIN_TYPE.WATERHAZARD)]
    [InlineData(0.5f, eTERRAIN_TYPE.SEMIROUGH_OB)]
    public void The_sea_far_beside_a_hole_keeps_a_ball_and_land_does_not(float height, eTERRAIN_TYPE expectedLie)
    {
        AddGround("coll_FAIRWAY", toX: 60f, height: 3f);
        AddGround("coll_OB_ROUGH", fromX: 60f, height: height);

        Launch(GetPointOnGround(20f), speed: 30f, angle: 30f);

        Assert.Equal(expectedLie, Ball.BallStoppedTerrainType);
        Assert.Equal(expectedLie == eTERRAIN_TYPE.WATERHAZARD, Ball.m_nBallTerrainBoundCount == 1);
    }

    /// <summary>What happens to a ball with 40 m/s that hits something 30 m ahead.</summary>
    [Theory]
    [InlineData("tree_trunk_bk", OBJECTTYPE.OT_TREE, 0, 50)]
    [InlineData("stone_wall", OBJECTTYPE.OT_ROCK, 0, 50)]
    [InlineData("tree_crown", OBJECTTYPE.OT_TREELEAF, 51, 85)]
    public void Trunks_and_stones_bounce_the_ball_back_and_leaves_slow_it(string name, OBJECTTYPE kind, float min, float max)
    {
        AddGround("coll_FAIRWAY");
        AddWall(name, x: 50f, from: 0f, to: 20f);

        Launch(GetPointOnGround(20f), speed: 40f, angle: 12f);

        Assert.Equal(1, Ball.m_nBallObjectBoundCount);
        Assert.Equal(kind, Ball.m_eBallObjectBoundTypeRecord[0]);
        Assert.InRange(Ball.BallStoppedPosition.X, min, max);
    }

    [Fact]
    public void A_cliff_stops_a_rolling_ball()
    {
        AddGround("coll_FAIRWAY");
        AddWall("coll_FAIRWAY", x: 24f, from: -1f, to: 3f, layer: "Default");

        Launch(GetPointOnGround(20f), speed: 8f, club: eCLUB_TYPE.CT_LP);

        Assert.InRange(Ball.BallStoppedPosition.X, 18f, 24f);
    }

    [Fact]
    public void A_ball_off_the_map_is_lost_soon()
    {
        AddGround("coll_FAIRWAY", toX: 60f);

        Launch(GetPointOnGround(20f), speed: 40f, angle: 20f);

        Assert.True(CTerrain.IsWaterTerrainType(Ball.BallStoppedTerrainType));
        Assert.True(Ball.m_bWaterHazardIn);
        Assert.InRange(Ball.m_fBallTraceTime, 1f, 10f);
    }

    /// <summary>Gaps in the ground's mesh, as wide as a ball and as wide as a door.</summary>
    [Theory]
    [InlineData(0.05)]
    [InlineData(0.8)]
    public void A_gap_in_the_ground_swallows_no_ball_that_can_pass(float gap)
    {
        AddGround("coll_FAIRWAY", toX: 22f);
        AddGround("coll_FAIRWAY", fromX: 22f + gap);

        Launch(GetPointOnGround(20f), speed: 9f, club: eCLUB_TYPE.CT_LP);

        Assert.Equal(eTERRAIN_TYPE.FAIRWAY, Ball.BallStoppedTerrainType);
        Assert.Equal(CConst.BALL_RADIUS, Ball.BallStoppedPosition.Y, 0.001f);
    }

    [Fact]
    public void A_ball_that_is_not_struck_stays()
    {
        AddGround("coll_FAIRWAY");
        Vector3 from = GetPointOnGround(20f);

        Launch(from, speed: 0f);

        AssertNear(from, Ball.BallStoppedPosition, 0.01f);
        Assert.InRange(Ball.m_fBallTraceTime, 0f, 2f);
    }

    /// <summary>By what is between a golfer and the sun.</summary>
    [Theory]
    [InlineData("rock_1", true)]
    [InlineData("tree_wall", false)]
    [InlineData(null, false)]
    public void Woods_let_the_sunlight_through(string? obstacle, bool isShaded)
    {
        if (obstacle is not null) AddWall(obstacle, x: 5f, from: -1f, to: 50f);
        Assert.Equal(isShaded, CTerrain.Instance.IsShadePosition(Vector3.UnitY));
    }
}
