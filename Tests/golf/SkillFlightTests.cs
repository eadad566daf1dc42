/*
 * Plays shots over simple ground and checks what special skills, the courses' own places and the
 * post do to the ball's flight. A test lays ground and cups, sets the ball down, plays a launch,
 * and then reads the rest position, the times and the step-by-step records that the flight left in
 * the ball. Many tests fly the same launch twice: the first flight shows where an object must
 * stand to be in the way, and the second one meets it. Since both flights use the same ball,
 * values of the first must be read before the second begins.
 */
using System.Numerics;
using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Tests;

public sealed class SkillFlightTests : BallTest
{
    /// <summary>
    /// This is the shared instance, as opposed to the Ball of the base class. The whirlwind test
    /// shows the difference: with the same launch and skill, only this one is caught.
    /// </summary>
    static CPhysics VisibleBall => CPhysics.Instance;

    /// <summary>Plays a visible shot at the cup with a special skill.</summary>
    static Vector3 PlaySkill(SKILL skill, eCLUB_TYPE club, float reach, Vector3 from, Vector3 target)
    {
        // The ball is placed before RunSimulate looks for a launch, because the flight starts from
        // there. The skill goes into that search as well as into the shot, so that the launch
        // suits the flight it changes.
        VisibleBall.SetPosition(from, false);
        CSkill special = CSkillData.Instance.GetSpecialSkill(skill)!;
        ShotLaunch launch = VisibleBall.RunSimulate(club, Vector3.Distance(from, target), reach, specialskill: special);
        Play(VisibleBall, club, launch, target, skill);
        return VisibleBall.BallStoppedPosition;
    }

    [Theory]
    [InlineData(SKILL.ROCKETSHOT)]
    [InlineData(SKILL.WORMHOLE)]
    [InlineData(SKILL.EAGLEHUNTER)]
    public void A_skill_brings_the_ball_near_its_target(SKILL skill)
    {
        AddGround("coll_FAIRWAY");
        Vector3 cup = AddCups(220f);

        Vector3 restPosition = PlaySkill(skill, eCLUB_TYPE.CT_1W, 210f, GetPointOnGround(40f), cup);

        Assert.InRange(restPosition.X, cup.X - 30f, cup.X + 30f);
        // The last argument is a tolerance: the ball may end up to 1 m to the side.
        Assert.Equal(0f, restPosition.Z, 1f);
    }

    /// <summary>A ball that lands far behind its target needs a green there on which it can spin back.</summary>
    [Theory]
    [InlineData(eCLUB_TYPE.CT_PW, 98f)]
    [InlineData(eCLUB_TYPE.CT_SW, 80f)]
    public void A_High_Ball_with_a_wedge_lands_near_its_target(eCLUB_TYPE club, float distance)
    {
        AddGround("coll_FAIRWAY");
        Ball.SetPosition(GetPointOnGround(0f), false);
        CSkill highBall = CSkillData.Instance.GetSkill(SKILL.HIGHSHOT)!;

        Play(club, Ball.RunSimulate(club, distance, distance,
            addedanglelist: [new CAngleInfo(highBall.m_eAngleUnion, highBall.m_fAngleValue)], normalskill: highBall));

        // The first ground contact gives the step at which to look up the position, so this
        // measures the landing and not the place of rest.
        Assert.InRange(Ball.m_sBallPosRecord[Ball.m_nBallTerrainBoundIndexRecord[0]].X, distance - 5f, distance + 5f);
    }

    /// <summary>On such a shot, the ring at which the ball comes out stands in front of the one into which it flies.</summary>
    [Theory]
    [InlineData(9f)]
    [InlineData(15f)]
    public void Twin_rings_move_a_short_shot_forward_too(float distance)
    {
        AddGround("coll_FAIRWAY");
        AddCups(300f);
        VisibleBall.SetPosition(GetPointOnGround(40f), false);

        // The launch is the same for both distances and only the target moves, so it is the rings
        // that must bring the ball at least as far as the target.
        Play(VisibleBall, eCLUB_TYPE.CT_SW, new ShotLaunch(0f, 15f, 0f, 0.018f, -2000f, 0f), GetPointOnGround(40f + distance),
            SKILL.WORMHOLE);

        Assert.True(VisibleBall.m_fWormHoleInTime > 0f);
        Assert.InRange(VisibleBall.BallStoppedPosition.X, 40f + distance, 70f);
    }

    /// <summary>
    /// By the angle in degrees, and the speed in metres a second. A low ball would touch the ground in the same step in which it enters the
    /// ring.
    /// </summary>
    [Theory]
    [InlineData(1, 36)]
    [InlineData(4, 22)]
    [InlineData(7, 16)]
    public void A_ball_in_the_ring_touches_no_ground_before_it_is_out(float angle, float speed)
    {
        AddGround("coll_FAIRWAY");
        AddCups(300f);
        VisibleBall.SetPosition(GetPointOnGround(20f), false);

        // The launch takes metres a millisecond, so 36 m/s become 0.036.
        Play(VisibleBall, eCLUB_TYPE.CT_1W, new ShotLaunch(0f, angle, 0f, speed / 1000f, -2000f, 0f), GetPointOnGround(220f),
            SKILL.WORMHOLE);

        Assert.True(VisibleBall.m_fWormHoleInTime > 0f);
        // The first touch of the ground must come after the ball has left the second ring. The
        // check above makes sure that it went in at all; otherwise, the exit time would prove
        // nothing.
        Assert.True(VisibleBall.GetFirstTerrainBoundTime() > VisibleBall.m_fWormHoleOutTime);
        Assert.InRange(VisibleBall.BallStoppedPosition.X, 200f, 250f);
    }

    [Fact]
    public void The_swallow_keeps_its_height_over_a_hill()
    {
        AddGround("coll_FAIRWAY", toX: 80f);
        // A slope of 14 degrees over 60 m rises by 60 × tan 14° ≈ 15 m, which is the height of the
        // plateau that follows, so there is no step between them.
        AddGround("coll_FAIRWAY", fromX: 80f, toX: 140f, slope: 14f);
        AddGround("coll_FAIRWAY", fromX: 140f, height: 15f);

        PlaySkill(SKILL.EAGLEHUNTER, eCLUB_TYPE.CT_1W, 210f, GetPointOnGround(20f), GetPointOnGround(220f));

        // The difference is the height above the ground below the ball, not above the start. The
        // samples are taken while the ball is under way, every 20 steps from 200 to 680.
        for (int i = 200; i < 700; i += 20) Assert.InRange(VisibleBall.m_sBallPosRecord[i].Y - VisibleBall.m_fHeightRecord[i], 1f, 12f);
    }

    [Theory]
    [InlineData(SKILL.COUNT, false)]
    [InlineData(SKILL.DUCKDRAKE, true)]
    public void The_skipping_stone_crosses_water(SKILL skill, bool shouldCross)
    {
        AddGround("coll_FAIRWAY", toX: 60f);
        // The water is 70 m wide and lies 0.2 m below the grass. A plain shot with this launch
        // must end in it, which proves that the skill makes the difference.
        AddGround("coll_WATER", fromX: 60f, toX: 130f, height: -0.2f);
        AddGround("coll_FAIRWAY", fromX: 130f);
        VisibleBall.SetPosition(GetPointOnGround(20f), false);

        Play(VisibleBall, eCLUB_TYPE.CT_5I, new ShotLaunch(0f, 8f, 0f, 0.045f, -1500f, 0f), GetPointOnGround(200f), skill);

        Assert.Equal(shouldCross, !VisibleBall.m_bWaterHazardIn);
        Assert.Equal(shouldCross, VisibleBall.BallStoppedPosition.X > 130f);
    }

    [Fact]
    public void The_boomerang_rolls_back_to_the_cup()
    {
        AddGround("coll_GREEN");
        Vector3 cup = AddCups(140f);

        // The target is 8 m behind the cup, so that the ball lands beyond it and has to come back.
        PlaySkill(SKILL.BURSTBACKSPIN, eCLUB_TYPE.CT_9I, 118f, GetPointOnGround(40f), cup + Vector3.UnitX * 8f);

        Vector3 landingPoint = VisibleBall.GetFirstTerrainBoundPos();
        Assert.InRange(landingPoint.X, cup.X + 4f, cup.X + 15f);
        // It must end at least 1 m closer to the cup than it landed; rolling on or stopping dead
        // would fail.
        Assert.True(Vector3.Distance(VisibleBall.BallStoppedPosition, cup) < Vector3.Distance(landingPoint, cup) - 1f);
        Assert.InRange(VisibleBall.m_fBallTraceTime, 5f, 12f);
    }

    /// <summary>Otherwise, some balls would climb the cup's wall, and hang over its edge when their time is up.</summary>
    [Fact]
    public void A_boomerang_that_comes_to_the_cup_falls_to_its_bottom()
    {
        AddGround("coll_GREEN");
        Vector3 cup = AddCups(140f);
        // The fixed seed gives the same 1000 balls in each run, so a failure can be repeated by
        // the number in its message.
        var random = new RandomSource(5);
        int holedCount = 0;
        for (int i = 0; i < 1000; i++)
        {
            // The balls start 8 m above the green, up to 4 m from the cup along each axis, and
            // leave level at 1 to 12 m/s, so that they come to the cup in many ways.
            VisibleBall.SetPosition(cup + new Vector3(random.Range(-4f, 4f), 8f, random.Range(-4f, 4f)), false);
            Play(VisibleBall, eCLUB_TYPE.CT_9I, new ShotLaunch(0f, 0f, 0f, random.Range(0.001f, 0.012f), -3000f, 0f), cup,
                SKILL.BURSTBACKSPIN);
            // Balls that miss the cup say nothing about its wall and are passed over.
            if (VisibleBall.BallStoppedTerrainType != eTERRAIN_TYPE.HOLE) continue;
            Assert.True(VisibleBall.BallStoppedPosition.Y < cup.Y - 0.1f,
                $"ball {i} rests {VisibleBall.BallStoppedPosition.Y - cup.Y} m above the edge");
            holedCount++;
        }
        // At least 50 balls must have dropped; otherwise, the check in the loop could pass without
        // having looked at any.
        Assert.InRange(holedCount, 50, 1000);
    }

    [Theory]
    [InlineData(SKILL.COUNT, false)]
    [InlineData(SKILL.BLACKHOLE, true)]
    public void The_cup_draws_a_ball_that_would_pass(SKILL skill, bool shouldDrop)
    {
        AddGround("coll_GREEN");
        Vector3 cup = AddCups(40f);
        // The ball starts 7 m before the cup and 1.2 m to the side, and is aimed parallel to the
        // line to the cup, so without the skill it rolls past.
        Vector3 from = GetPointOnGround(33f, 1.2f);
        VisibleBall.SetPosition(from, false);

        Play(VisibleBall, eCLUB_TYPE.CT_LP, new ShotLaunch(0f, 1f, 0f, 0.0035f, 0f, 0f), from + Vector3.UnitX * 10f, skill);

        Assert.Equal(shouldDrop, VisibleBall.m_bHoleBottomCollide);
    }

    /// <summary>Otherwise, it would be thrown from wall to wall for seconds.</summary>
    [Fact]
    public void A_ball_that_is_drawn_into_a_wide_cup_soon_lies_in_it()
    {
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(new() { ruleType = eSPECIAL_RULE_CATEGORY.HOLE_SIZEUP, ruleInfoCount = 2 });
        AddGround("coll_GREEN");
        AddCups(40f);
        VisibleBall.SetPosition(GetPointOnGround(36f, 0.5f), false);

        Play(VisibleBall, eCLUB_TYPE.CT_LP, new ShotLaunch(0f, 1f, 0f, 0.0035f, 0f, 0f), GetPointOnGround(46f, 0.5f), SKILL.BLACKHOLE);

        Assert.True(VisibleBall.m_bHoleBottomCollide);
        // The limit on the ground contacts is what catches a ball thrown from wall to wall; that
        // it reached the bottom is not enough.
        Assert.InRange(VisibleBall.m_nBallTerrainBoundCount, 1, 30);
    }

    [Fact]
    public void Only_the_shot_itself_meets_the_whirlwind()
    {
        AddGround("coll_GREEN");
        Vector3 cup = AddCups(100f);
        var launch = new ShotLaunch(0f, 10f, 0f, 0.03f, 0f, 0f);
        // Both balls get the same start, launch and skill, so only the kind of ball can explain
        // the different ends.
        foreach (CPhysics ball in (CPhysics[])[Ball, VisibleBall])
        {
            ball.SetPosition(cup + new Vector3(-30f, 2f, 0.5f), false);
            Play(ball, eCLUB_TYPE.CT_9I, launch, cup + new Vector3(0f, 2f, 0.5f), SKILL.TORNADO);
        }

        // The other ball flies on, more than 10 m past the cup, while the visible one is caught
        // and stays within 8 m of it.
        Assert.True(Ball.BallStoppedPosition.X > cup.X + 10f);
        Assert.True(VisibleBall.m_fTornadoEnterTime > 0f);
        Assert.True(Vector3.Distance(VisibleBall.BallStoppedPosition, cup) < 8f);
    }

    /// <summary>
    /// Where a ball is caught decides whether it is lucky. Of many launches, a few go down from the rim of the whirlwind into the cup.
    /// </summary>
    [Fact]
    public void A_lucky_ball_winds_down_the_whirlwind_into_the_cup()
    {
        AddGround("coll_GREEN");
        Vector3 cup = AddCups(100f);
        int luckyCount = 0;
        for (int i = 0; i < 60; i++)
        {
            // Each start is 1.7 cm farther back than the last, about 1 m in all. This shifts the
            // point at which a step of the flight first falls inside the whirlwind.
            VisibleBall.SetPosition(cup + new Vector3(-30f - i * 0.017f, 2f, 0.5f), false);
            Play(VisibleBall, eCLUB_TYPE.CT_9I, new ShotLaunch(0f, 10f, 0f, 0.03f, 0f, 0f), cup + new Vector3(0f, 2f, 0.5f), SKILL.TORNADO);
            if (VisibleBall.BallStoppedTerrainType != eTERRAIN_TYPE.HOLE) continue;
            luckyCount++;
            // Dividing the time by the length of a step gives the index in the record. It is
            // rounded, because a float quotient just below a whole number would otherwise be cut
            // to the step before.
            Vector3 catchPoint = VisibleBall.m_sBallPosRecord[(int)MathF.Round(VisibleBall.m_fTornadoEnterTime / CConst.S_UNIT_SEC)];
            Assert.Equal(SkillSetting.Instance.TORNADO_RADIUS, CUtil.GetDistXZ(catchPoint, cup), 0.05f);
        }
        // Both ends matter: with 0 there would be no luck, and with more than 12 of 60 it would be
        // no rare event.
        Assert.InRange(luckyCount, 1, 12);
    }

    /// <summary>The whirlwind drops most balls beside the cup. When a film is recorded, they roll on into it.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(2, true)]
    public void The_whirlwinds_ball_rolls_into_the_cup_in_a_film(int filmMode, bool shouldDrop)
    {
        AddGround("coll_GREEN");
        Vector3 cup = AddCups(100f);
        // The shot below is the first of the 60 in the test above. In mode 0 it must stay out of
        // the cup, so that the drop in mode 2 is due to the mode.
        CEngine.Instance!.m_nTestUIRemoveForMovie = filmMode;

        VisibleBall.SetPosition(cup + new Vector3(-30f, 2f, 0.5f), false);
        Play(VisibleBall, eCLUB_TYPE.CT_9I, new ShotLaunch(0f, 10f, 0f, 0.03f, 0f, 0f), cup + new Vector3(0f, 2f, 0.5f), SKILL.TORNADO);

        Assert.Equal(shouldDrop, VisibleBall.BallStoppedTerrainType == eTERRAIN_TYPE.HOLE);
    }

    [Theory]
    [InlineData(SKILL.BUBBLESHOT, OBJECTTYPE.OT_BUBBLE)]
    [InlineData(SKILL.JELLYSHOT, OBJECTTYPE.OT_JELLYUP)]
    public void Soft_objects_slow_the_ball(SKILL skill, OBJECTTYPE objectType)
    {
        AddGround("coll_FAIRWAY");
        VisibleBall.SetPosition(GetPointOnGround(20f), false);
        var launch = new ShotLaunch(0f, 14f, 0f, 0.055f, -2500f, 0f);
        // A plain shot comes first, to find out where the ball lands. The bubble is then put at
        // that point and the jelly 6 m before it, and the same launch is played with the skill.
        Play(VisibleBall, eCLUB_TYPE.CT_1W, launch, GetPointOnGround(200f));
        Vector3 landing = VisibleBall.GetFirstTerrainBoundPos();
        VisibleBall.m_sBubblePosition = landing;
        VisibleBall.m_sJellyPosition = landing - Vector3.UnitX * 6f;

        Play(VisibleBall, eCLUB_TYPE.CT_1W, launch, GetPointOnGround(200f), skill);

        Assert.Equal(objectType, VisibleBall.m_eBallObjectBoundTypeRecord[0]);
        int bounceIndex = VisibleBall.m_nBallObjectBoundIndexRecord[0];
        // The speeds are compared five steps before and after the contact, to keep clear of the
        // contact itself. The ball must lose more than 35 percent.
        Assert.True(GetSpeed(bounceIndex + 5) < GetSpeed(bounceIndex - 5) * 0.65f);
        // The flags are read after the recorded flight has been replayed without a stop at the
        // ground.
        VisibleBall.ReplayPhysics(isSimulate: true, 100f, stopAtTerrainBound: false);
        // otherwise the caddie would regret it, and a task fail
        Assert.Equal((false, false), (VisibleBall.HasHitSolidObject, VisibleBall.HasHitObject));

        // Distance per step serves as speed, since only the ratio of two such values is used. The
        // index must be at least 1.
        static float GetSpeed(int index) => Vector3.Distance(VisibleBall.m_sBallPosRecord[index], VisibleBall.m_sBallPosRecord[index - 1]);
    }

    /// <summary>
    /// Each of the three courses takes a ball that flies past its place, and puts it within some metres of the cup, or of its own mark,
    /// whatever skill was used.
    /// </summary>
    [Theory]
    [InlineData(COURSE.SKYCASTLE, SKILL.COUNT, 5, 25)]
    [InlineData(COURSE.BLUELAGOON, SKILL.COUNT, 5, 25)]
    [InlineData(COURSE.LIONHILL, SKILL.COUNT, 0, 60)]
    [InlineData(COURSE.SKYCASTLE, SKILL.ROCKETSHOT, 5, 25)]
    [InlineData(COURSE.SKYCASTLE, SKILL.BUBBLESHOT, 5, 25)]
    [InlineData(COURSE.LIONHILL, SKILL.ROCKETSHOT, 0, 60)]
    public void A_course_takes_the_ball_over(COURSE course, SKILL skill, float min, float max)
    {
        Vector3 cup = FlyIntoPlace(course, skill);

        // A start time above 0 shows that the course took the ball; otherwise, a plain shot that
        // happens to end in the range would pass.
        Assert.True(VisibleBall.m_fCourseSkillStartTime > 0f);
        Assert.InRange(Vector3.Distance(VisibleBall.BallStoppedPosition, cup), min, max);
    }

    /// <summary>Otherwise, the horn would blow all balls to the same spot.</summary>
    [Theory]
    [InlineData(COURSE.SKYCASTLE)]
    [InlineData(COURSE.BLUELAGOON)]
    [InlineData(COURSE.LIONHILL)]
    public void Balls_entering_a_courses_place_at_different_points_end_in_different_places(COURSE course)
    {
        // This call also leaves the ground, the cup and the place set up, with the course's skill
        // switched on, so the loop only has to play more balls.
        Vector3 cup = FlyIntoPlace(course);
        List<Vector3> restPositions = [VisibleBall.BallStoppedPosition];
        for (int i = 1; i < 6; i++)
        {
            // The start and the target move by the same amount, up to 5 × 0.137 = 0.685 m, so the
            // flights stay parallel and enter the place at different points.
            Vector3 sideways = Vector3.UnitZ * (i * 0.137f);
            VisibleBall.SetPosition(GetPointOnGround(20f) + sideways, false);
            Play(VisibleBall, eCLUB_TYPE.CT_5I, LaunchIntoPlace, cup + sideways);
            // The new ball is compared with all earlier ones and not just with the last, so no two
            // may end within 5 cm of each other.
            Assert.True(restPositions.Min(static restPosition => Vector3.Distance(restPosition, VisibleBall.BallStoppedPosition)) > 0.05f);
            restPositions.Add(VisibleBall.BallStoppedPosition);
        }
    }

    /// <summary>
    /// The bubble waits where the course takes the ball. It must not throw back balls that the horn blows out, and must be gone when the
    /// well has taken its ball.
    /// </summary>
    [Theory]
    [InlineData(COURSE.SKYCASTLE)]
    [InlineData(COURSE.BLUELAGOON)]
    [InlineData(COURSE.LIONHILL)]
    public void A_course_carries_a_ball_out_of_its_bubble(COURSE course)
    {
        // The place is put 3 m below the ball's position at step 200, so the ball does not pass
        // through its centre.
        Vector3 cup = FlyIntoPlace(course, findPlace: static () => VisibleBall.m_sBallPosRecord[200] - 3f * Vector3.UnitY);
        Vector3 restPosition = VisibleBall.BallStoppedPosition;
        // The bubble goes exactly where the course took the ball in the flight just played. Its
        // rest position was stored above, as the next shot replaces it.
        VisibleBall.m_sBubblePosition = VisibleBall.m_sBallPosRecord[VisibleBall.m_nCourseSkillStartTraceIndex];
        VisibleBall.SetPosition(GetPointOnGround(20f), false);

        Play(VisibleBall, eCLUB_TYPE.CT_5I, LaunchIntoPlace, cup, SKILL.BUBBLESHOT);

        Assert.True(VisibleBall.m_fBubbleEndTime > 0f);
        // With the bubble, the ball must end within 1 m of where it ended without it.
        Assert.InRange(Vector3.Distance(VisibleBall.BallStoppedPosition, restPosition), 0f, 1f);
    }

    /// <summary>Otherwise, the bubble would still be around the letterbox long after its ball has come out of the pipe.</summary>
    [Fact]
    public void The_post_carries_a_ball_out_of_its_bubble()
    {
        AddGround("coll_FAIRWAY");
        // The letterbox is a wall across the line of flight, 40 m wide and 30 m high. Its two
        // triangles are listed in both directions, so that it has a face on either side. The
        // pipe's exit is 60 m farther on.
        HoleScenes.Fill(new HoleScene(
            [new($"{HoleScene.PortalIn}_box", "Object", [new(60f, -1f, -20f), new(60f, 30f, -20f), new(60f, 30f, 20f), new(60f, -1f, 20f)],
            [0, 1, 2, 0, 2, 3, 2, 1, 0, 3, 2, 0])],
            [new(HoleScene.PortalIn, GetPointOnGround(60f), 0f), new(HoleScene.PortalOut, new Vector3(120f, 3f, 0f), 0f)]));
        Vector3 cup = AddCups(200f);
        VisibleBall.SetPosition(GetPointOnGround(20f), false);
        Play(VisibleBall, eCLUB_TYPE.CT_5I, LaunchIntoPlace, cup);
        // The wall is the first object the ball meets, so the first contact gives the step at
        // which the post takes it. The bubble is then put there for the second flight.
        int letterboxIndex = VisibleBall.m_nBallObjectBoundIndexRecord[0];
        Vector3 restPosition = VisibleBall.BallStoppedPosition;
        VisibleBall.m_sBubblePosition = VisibleBall.m_sBallPosRecord[letterboxIndex];
        VisibleBall.SetPosition(GetPointOnGround(20f), false);

        Play(VisibleBall, eCLUB_TYPE.CT_5I, LaunchIntoPlace, cup, SKILL.BUBBLESHOT);

        Assert.InRange(VisibleBall.m_fBubbleEndTime - letterboxIndex * CConst.S_UNIT_SEC, 0f, 3f);
        // The places must match exactly, so the bubble may not change the flight at all.
        Assert.Equal(restPosition, VisibleBall.BallStoppedPosition);
    }

    /// <summary>The course must not drive the ball against the rock again and again, until it hangs in the air.</summary>
    [Fact]
    public void A_ball_that_the_castle_drops_onto_a_rock_falls_to_the_ground()
    {
        FlyIntoPlace(COURSE.SKYCASTLE);
        int landingIndex = (int)(VisibleBall.m_fCourseSkillStopTime / CConst.S_UNIT_SEC);
        // The rock is put where the ball was 60 steps before the course let go of it, and reaches
        // 10 m above that point, so that the same flight now runs into it.
        Vector3 pointBefore = VisibleBall.m_sBallPosRecord[landingIndex - 60];
        AddWall("rock_", pointBefore.X, 0f, pointBefore.Y + 10f);

        Play(VisibleBall, eCLUB_TYPE.CT_5I, LaunchIntoPlace, CTerrain.Instance.GetHolePos());

        // At least one contact shows that the rock was really hit, and at most three that the ball
        // was not driven against it again and again.
        Assert.InRange(VisibleBall.m_nBallObjectBoundCount, 1, 3);
        Assert.InRange(VisibleBall.BallStoppedPosition.Y, 0f, 0.1f);
    }

    /// <summary>Otherwise, the rings would take the ball away from the castle, and a boomerang would lie there and wait.</summary>
    [Fact]
    public void The_castle_takes_a_ball_before_the_ring_does()
    {
        // The place is put where the ball was at step 20, early in the flight, so that the castle
        // comes before the ring. An entry time of 0 then means that the ball never went into the
        // ring.
        Vector3 cup = FlyIntoPlace(COURSE.SKYCASTLE, SKILL.WORMHOLE, static () => VisibleBall.m_sBallPosRecord[20]);

        Assert.Equal(0f, VisibleBall.m_fWormHoleInTime);
        Assert.InRange(Vector3.Distance(VisibleBall.BallStoppedPosition, cup), 5f, 25f);
    }

    [Theory]
    [InlineData(COURSE.SKYCASTLE)]
    [InlineData(COURSE.BLUELAGOON)]
    public void A_course_takes_a_boomerang_that_comes_down_in_its_place(COURSE course)
    {
        // The place is put 1.9 m beyond the first landing point, so the ball touches the ground
        // before it is taken. The first check below confirms this order.
        Vector3 cup = FlyIntoPlace(course, SKILL.BURSTBACKSPIN, static () => VisibleBall.GetFirstTerrainBoundPos() + 1.9f * Vector3.UnitX);

        Assert.True(VisibleBall.m_fCourseSkillStartTime > VisibleBall.GetFirstTerrainBoundTime());
        Assert.InRange(Vector3.Distance(VisibleBall.BallStoppedPosition, cup), 5f, 25f);
    }

    /// <summary>Otherwise, it would lie there for two seconds, spinning on the spot, and never roll.</summary>
    [Theory]
    [InlineData(COURSE.SKYCASTLE)]
    [InlineData(COURSE.BLUELAGOON)]
    public void A_boomerang_laid_down_by_a_course_waits_for_nothing(COURSE course)
    {
        FlyIntoPlace(course, SKILL.BURSTBACKSPIN);

        // Here the order is the reverse of the test above: the course takes the ball in the air,
        // and the first touch of the ground comes later. From then on, the ball may take 1 s at
        // most to come to rest.
        Assert.True(VisibleBall.GetFirstTerrainBoundTime() > VisibleBall.m_fCourseSkillStartTime);
        Assert.InRange(VisibleBall.m_fBallTraceTime - VisibleBall.GetFirstTerrainBoundTime(), 0f, 1f);
    }

    /// <summary>Otherwise, it would lie still in the place, while the castle's effects begin without it.</summary>
    [Fact]
    public void The_castle_takes_a_rolling_ball_that_bumps_against_a_slope_as_it_comes()
    {
        AddGround("coll_FAIRWAY");
        AddGround("coll_FAIRWAY", fromX: 60f, toX: 70f, slope: 20f);
        var place = new SceneObject("unique_skill_");
        Vector3 cup = AddCups(200f);
        VisibleBall.m_eCourse = COURSE.SKYCASTLE;
        // The first round plays without the course's skill and finds the step just before the
        // ball's first ground contact. The second round repeats the shot with the place set there.
        for (int setting = 0; setting <= 1; setting++)
        {
            CTerrain.Instance.SetCourseSkillSetting(setting);
            VisibleBall.SetPosition(GetPointOnGround(56f), false);
            Play(VisibleBall, eCLUB_TYPE.CT_LP, new ShotLaunch(0f, 1f, 0f, 0.006f, 0f, 0f), cup);
            Vector3 pointBefore = VisibleBall.m_sBallPosRecord[VisibleBall.m_nBallTerrainBoundIndexRecord[0] - 1];
            // The place is moved along X by its radius less 1 mm, so at this step the ball is just
            // inside its edge. The bump and the taking thus fall together. Only the first round
            // may move it, because the second one is the test.
            if (setting == 0) place.Transform.Position = pointBefore + (SkillSetting.Instance.COURSESKILL_RADIUS - 0.001f) * Vector3.UnitX;
        }

        // The course must have carried the ball for more than 5 s, which a ball lying still in the
        // place would not show.
        Assert.True(VisibleBall.m_fCourseSkillStopTime > VisibleBall.m_fCourseSkillStartTime + 5f);
        Assert.InRange(Vector3.Distance(VisibleBall.BallStoppedPosition, cup), 5f, 25f);
    }

    /// <summary>
    /// Whichever step of the flight it is. Otherwise, the light would keep burning if the ball is taken in the first step of a frame.
    /// </summary>
    [Fact]
    public void The_light_of_a_courses_place_goes_out_for_each_ball_it_takes()
    {
        Vector3 cup = FlyIntoPlace(COURSE.SKYCASTLE);
        FieldEventConferrerManager boxes = new SceneObject("Boxes").Add<FieldEventConferrerManager>();
        boxes.SetCourseSkill(CTerrain.Instance.GetCourseSkillPos());
        VisibleBall.SetPosition(GetPointOnGround(20f), false);
        VisibleBall.StartPhysics(new Strike(eCLUB_TYPE.CT_5I, LaunchIntoPlace, cup));
        while (!VisibleBall.m_bBallTraceEnd)
        {
            // The offset is read before the update moves it on. The boxes get the values from
            // before and after, which bound the steps of this frame, and must find the step of the
            // taking between them.
            int offsetBefore = VisibleBall.m_nBallTraceOffset;
            VisibleBall.UpdatePhysics(isSimulate: false, offsetBefore == 0 ? CConst.T_UNIT_SEC : 0f);
            boxes.RefreshSelectCourseSkill(offsetBefore, VisibleBall.m_nBallTraceOffset);
        }

        Assert.True(VisibleBall.m_nCourseSkillStartTraceIndex > 0);
        // The step must match exactly. The check above it rules out that both are merely unset.
        Assert.Equal(VisibleBall.m_nCourseSkillStartTraceIndex, boxes.CourseSkillTraceIndex);
    }

    /// <summary>
    /// Tests with a course's place or the post share this launch of 11 degrees and 45 m/s, so that
    /// a second flight follows the first until something stands in its way.
    /// </summary>
    static readonly ShotLaunch LaunchIntoPlace = new(0f, 11f, 0f, 0.045f, -3000f, 0f);

    /// <summary>Plays a shot twice, the second time with the course's place in its way.</summary>
    static Vector3 FlyIntoPlace(COURSE course, SKILL skill = SKILL.COUNT, Func<Vector3>? findPlace = null)
    {
        AddGround("coll_FAIRWAY");
        var place = new SceneObject("unique_skill_");
        new SceneObject("unique_skill__target").Transform.Position = new Vector3(210f, 0f, 0f);
        Vector3 cup = AddCups(200f);
        VisibleBall.m_eCourse = course;
        // The first round flies with the course's skill off and the second with it on. Afterwards
        // the ball holds the results of the second flight, and the skill stays on for further
        // shots by the caller.
        for (int setting = 0; setting <= 1; setting++)
        {
            CTerrain.Instance.SetCourseSkillSetting(setting);
            VisibleBall.SetPosition(GetPointOnGround(20f), false);
            Play(VisibleBall, eCLUB_TYPE.CT_5I, LaunchIntoPlace, cup, skill);
            // The place is set just once, between the flights. That is why findPlace is a
            // function: it can read the record of the first flight, which does not exist yet when
            // the caller passes it. Without one, the point at step 200 is used. The bubble gets
            // the same point, unless the caller moves it later.
            if (setting == 0)
                place.Transform.Position = VisibleBall.m_sBubblePosition = findPlace?.Invoke() ?? VisibleBall.m_sBallPosRecord[200];
        }
        return cup;
    }
}
