using System.Numerics;
using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Tests;

public sealed class CupTests : BallTest
{
    const float CupX = 20f;

    /// <summary>By the ball's speed at the cup in m/s, and how far beside the middle it passes, in cm.</summary>
    [Theory]
    [InlineData(0.5, 0, true)]
    [InlineData(1, 3, true)]
    [InlineData(1, 8, true)]
    [InlineData(1, 10, false)]
    [InlineData(2, 0, true)]
    [InlineData(2, 6, true)]
    [InlineData(3, 0, true)]
    [InlineData(4, 3, true)]
    [InlineData(7, 9, false)]
    [InlineData(8, 1, false)]
    public void A_putt_drops_depending_on_its_speed_and_line(float speed, float sidewaysOffset, bool shouldDrop)
    {
        AddGround("coll_GREEN");
        Vector3 cup = AddCups(CupX);

        PuttPast(cup, speed, sidewaysOffset * 0.01f);

        Assert.Equal(shouldDrop, IsInCup(cup));
        Assert.Equal(shouldDrop ? eTERRAIN_TYPE.HOLE : eTERRAIN_TYPE.GREEN, Ball.BallStoppedTerrainType);
        Assert.Equal(shouldDrop, Ball.m_nBallHoleBottomBoundCount > 0);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1.5)]
    [InlineData(3)]
    public void No_ball_comes_to_rest_on_the_lip(float slope)
    {
        AddGround("coll_GREEN", slope: slope);
        Vector3 cup = AddCups(CupX);
        var random = new RandomSource(7);
        for (int i = 0; i < 300; i++)
        {
            PuttPast(cup, random.Range(0.02f, 0.4f), random.Range(-0.13f, 0.13f));

            float distance = Vector3.Distance(Ball.BallStoppedPosition with { Y = 0f }, cup with { Y = 0f });
            Assert.True(IsInCup(cup) || distance > CConst.HOLE_RADIUS,
                $"putt {i} rests {distance} m from the middle at {Ball.BallStoppedPosition.Y - cup.Y}");
            Assert.InRange(Ball.m_fBallTraceTime, 0f, 20f);
        }
    }

    /// <summary>
    /// By how far beside the middle a ball falls straight down, in cm: into the cup, on the ring around it, or beside it.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(6, 0)]
    [InlineData(11, 0)]
    [InlineData(15, 2)]
    public void A_falling_ball_drops_in_or_bounces_off_the_green(float sidewaysOffset, int minBounces)
    {
        AddGround("coll_GREEN");
        Vector3 cup = AddCups(CupX);

        Launch(cup + new Vector3(sidewaysOffset * 0.01f, 6f, 0f), speed: 0f);

        if (minBounces == 0) Assert.True(IsInCup(cup));
        else Assert.True(Ball.m_nBallTerrainBoundCount >= minBounces
            && Ball.m_sBallPosRecord[Ball.m_nBallTerrainBoundIndexRecord[0]].Y > cup.Y);
        Assert.InRange(Ball.m_fBallTraceTime, 0.5f, 10f);
    }

    /// <summary>
    /// By the cup, and how far beside its middle the ball arrives, in cm. The second cup isn't listed, and the third is twice as wide.
    /// </summary>
    [Theory]
    [InlineData(1, 0, true)]
    [InlineData(2, 0, false)]
    [InlineData(3, 0, true)]
    [InlineData(3, 15, true)]
    [InlineData(1, 15, false)]
    public void A_rule_may_give_the_green_several_cups(int cupNumber, float sidewaysOffset, bool shouldDrop)
    {
        AddGround("coll_GREEN");
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(new InGameSpecialRuleData
        {
            ruleType = eSPECIAL_RULE_CATEGORY.HOLE_COUNT, ruleInfoIndex = [1, 3], ruleInfoIndexString = "1,1|3,2|nonsense",
        });
        AddCups(CupX, CupX + 10f, CupX + 20f);
        Vector3 cup = GetPointOnGround(CupX + (cupNumber - 1) * 10f);

        PuttPast(cup, 1f, sidewaysOffset * 0.01f);

        Assert.Equal(shouldDrop, IsInCup(cup));
        Assert.Equal(cupNumber == 2 ? 1 : cupNumber, CTerrain.Instance.GetNearestHoleNumber(cup with { X = cup.X - 1f }));
    }

    /// <summary>Friends can choose both rules for their room. By the cup, and how much wider than usual it is.</summary>
    [Theory]
    [InlineData(1, 2f)]
    [InlineData(3, 2.5f)]
    public void A_wide_cup_rule_applies_to_each_of_several_cups(int cupNumber, float width)
    {
        AddGround("coll_GREEN");
        InGameSpecialRuleManager rules = InGameSpecialRuleManager.Instance;
        rules.AddSetSpecialRule(new() { ruleType = eSPECIAL_RULE_CATEGORY.HOLE_SIZEUP, ruleInfoCount = 2 });
        rules.AddSetSpecialRule(
            new() { ruleType = eSPECIAL_RULE_CATEGORY.HOLE_COUNT, ruleInfoIndex = [1, 3], ruleInfoIndexString = "1,1|3,2.5" });
        AddCups(CupX, CupX + 10f, CupX + 20f);

        Assert.Equal(width * CConst.HOLE_RADIUS, CTerrain.Instance.GetHoleRadius(CTerrain.Instance.GetHolePos(cupNumber)), 1e-4f);
    }

    /// <summary>By the speed at the cup in m/s, and the distance from its middle in cm. The ball has been rolling for 8 seconds.</summary>
    [Theory]
    [InlineData(11, 0)]
    [InlineData(10.5, 6)]
    public void A_fast_ball_jumps_the_cup_however_long_it_has_rolled(float speed, float sidewaysOffset)
    {
        AddGround("coll_SLIDE", toX: 297f);
        AddGround("coll_GREEN", fromX: 297f);
        Vector3 cup = AddCups(300f);
        (float greenDeceleration, float slideDeceleration) = (0.07f * 9.8f, 0.02f * 9.8f);
        float speedAtGreen = MathF.Sqrt(speed * speed + 2f * greenDeceleration * 2.9f);
        float slideLength = speedAtGreen * 8f + 0.5f * slideDeceleration * 64f;

        Launch(GetPointOnGround(297f - slideLength, sidewaysOffset * 0.01f),
            MathF.Sqrt(speedAtGreen * speedAtGreen + 2f * slideDeceleration * slideLength), eCLUB_TYPE.CT_LP);

        Assert.False(IsInCup(cup));
    }

    static void PuttPast(Vector3 cup, float speed, float sidewaysOffset)
    {
        const float StartDistance = 2f;
        float friction = CCourseTraceData.Instance.GetCourseShotAtTerrainType(eTERRAIN_TYPE.GREEN).fFrictionFactor * 9.8f;
        Vector3 from = GetPointOnGround(cup.X - StartDistance, sidewaysOffset);
        float climb = 0.64f * 9.8f * (cup.Y - from.Y + CConst.BALL_RADIUS);
        Launch(from, MathF.Sqrt(speed * speed + 2f * (friction * (StartDistance - CConst.HOLE_RADIUS) + climb)), eCLUB_TYPE.CT_MP);
    }

    static bool IsInCup(Vector3 cup) => Ball.BallStoppedPosition.Y < cup.Y - 0.1f;
}
