/*
 * Plays golf shots with skills and course effects and checks what the player would see and hear:
 * the ball, effect lights, landing effects, camera position and sound. Most tests place the ball,
 * choose a skill, swing, and then step the game until a shot time or player state is reached
 * before they assert. The water tests skip the swing: they start and compute a flight directly,
 * then replay it up to a chosen moment around the splash. The tests act on shared singletons such
 * as the physics, terrain, camera manager and effect director, so obstacles, course skills and
 * settings have to be in place before the shot starts.
 */
using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

public class SkillStagingTests : GolferTest
{
    /// <summary>
    /// Looked up at each use instead of captured, which lets the static lambdas below read the
    /// current shot.
    /// </summary>
    static CPhysics Shot => CPhysics.Instance;

    static bool IsBallVisible => Golfer.m_CBall!.IsVisible;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_ball_is_hidden_between_the_rings(bool isSkipped)
    {
        PlaceBall(105f);
        Golfer.SetSkill(SKILL.WORMHOLE, observeshot: false);
        Swing();
        // The check for a positive time matters: with a value of zero, the comparison alone would
        // already pass 0.1 s into the shot, before the ball has reached a ring.
        Pilot.WaitUntil("the ball is in the first ring", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT
            && Shot.m_fWormHoleInTime > 0f && Shot.GetCurTime() > Shot.m_fWormHoleInTime + 0.1f);
        Assert.False(IsBallVisible);
        if (isSkipped)
        {
            // Skips while the ball is hidden, so the skip itself has to bring it back into view.
            Golfer.ShotSkipButtonAction();
        }
        else
        {
            // Checks the other end of the hidden span, 0.1 s before the ball comes out. Together
            // with the check above, this covers the beginning and the end of the passage.
            Pilot.WaitUntil("it is about to leave the second", static () => Shot.GetCurTime() > Shot.m_fWormHoleOutTime - 0.1f);
            Assert.False(IsBallVisible);
        }
        Pilot.WaitUntil("it flies on", static () => IsBallVisible, 2f);
        WaitForRest();
    }

    /// <summary>
    /// Otherwise, an empty green would be shown for a second, because no whirl is there after a skip, and then the picture would change
    /// again.
    /// </summary>
    [Theory]
    [InlineData(1f)]
    [InlineData(5f)]
    public void A_skip_leads_to_where_the_lagoon_drops_the_ball(float delay)
    {
        PlacedShot.AddCourseSkill(COURSE.BLUELAGOON);
        PlaceBall(105f);
        Swing();
        // The delay counts from the start of the whirl, not of the shot, so the two cases skip at
        // 1 s and 5 s into the whirl.
        Pilot.WaitUntil("the whirl has the ball", () => Shot.m_fCourseSkillStartTime > 0f
            && Shot.GetCurTime() > Shot.m_fCourseSkillStartTime + delay);
        Golfer.ShotSkipButtonAction();
        // Asserted before the next step, so the skip has to show the ball at once and not a frame
        // later.
        Assert.True(IsBallVisible);
        // The camera gets one step to react to the skip. The position read after it is the
        // reference for the comparison at the end of the replay.
        Pilot.Step();
        Vector3 cameraPosition = Q4.CameraManager.Instance.m_sCurPos;
        Pilot.WaitUntil("it lies there", static () => Shot.m_bReplayEnd, 1f);
        // A distance can't be negative, so only the upper bound tests anything: the camera may
        // drift by at most half a metre until the replay ends.
        Assert.InRange(Vector3.Distance(cameraPosition, Q4.CameraManager.Instance.m_sCurPos), 0f, 0.5f);
        WaitForRest();
    }

    /// <summary>
    /// Otherwise, the camera would follow the ball over the whole course, whirl round, and then look past the whirl for three seconds.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_lagoons_second_whirl_is_seen_opening(bool hasBounced)
    {
        // Serves two purposes: a ball that moves farther than this in one step has leapt, and the
        // camera must then stay within this distance of the resting place. Normal flight has to
        // stay below it per step, or the camera would be checked too early.
        const float LeapDistance = 10f;
        PlacedShot.AddCourseSkill(COURSE.BLUELAGOON);
        PlaceBall(105f);
        if (hasBounced)
        {
            // Sets the well down on the terrain, limits its reach to a radius of 4 and a height of
            // 1.5, and aims at it. The ball then touches the ground before the whirl takes it,
            // which the last comparison of the test confirms.
            SceneObject well = SceneObject.Find("/unique_skill_C01")!;
            well.Transform.Position = CTerrain.Instance.GetTerrainHeightPosition(well.Transform.Position);
            (SkillSetting.Instance.COURSESKILL_RADIUS, SkillSetting.Instance.COURSESKILL_HEIGHT) = (4f, 1.5f);
            Target.Instance!.SetPosition(well.Transform.Position);
        }
        Swing();
        Pilot.WaitUntil("the ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        bool hasLeapt = false;
        // The position is read before each step and again in the loop's iterator, which also runs
        // after a continue, so each comparison spans exactly one step.
        for (Vector3 last = Golfer.GetBallPos(); !Shot.m_bReplayEnd; last = Golfer.GetBallPos())
        {
            Pilot.Step();
            // Stays true once set, so the camera is checked in the step of the leap and in each
            // one after it, until the replay ends.
            hasLeapt |= Vector3.Distance(last, Golfer.GetBallPos()) > LeapDistance;
            if (!hasLeapt) continue;
            Q4.CameraManager cameraManager = Q4.CameraManager.Instance;
            Assert.InRange(Vector3.Distance(cameraManager.m_sCurPos, Shot.BallStoppedPosition), 0f, LeapDistance);
            // Viewport heights run from 0 at the lower edge to 1 at the upper, so the resting
            // place must be in the picture with a margin of 5% above and below.
            Assert.InRange(cameraManager.MainCamera!.WorldToViewport(Shot.BallStoppedPosition).Y, 0.05f, 0.95f);
        }
        // Without a leap, the loop would have ended without a single look at the camera, and the
        // test would prove nothing.
        Assert.True(hasLeapt);
        // Makes sure that each case played the intended shot: the first touch of the ground comes
        // before the whirl only where the well was set down.
        Assert.Equal(hasBounced, Shot.GetFirstTerrainBoundTime() < Shot.m_fCourseSkillStartTime);
        WaitForRest();
    }

    /// <summary>The bubble bursts when the ball is lifted out of it.</summary>
    [Fact]
    public void The_castles_light_rises_with_a_ball_held_by_a_bubble()
    {
        PlacedShot.AddCourseSkill(COURSE.SKYCASTLE);
        PlaceBall(105f);
        SceneObject light = Q4.effect.EffectDirector.Instance!.Resource!.Transform.FindDescendant("EFF_SKYCASTLE_TRAIL")!.Object;
        Golfer.SetSkill(SKILL.BUBBLESHOT, observeshot: false);
        Pilot.Step(2); // the preview finds its place
        Swing();
        // The extra 0.2 s puts the check clearly after the burst, when the light has to shine
        // without the bubble.
        Pilot.WaitUntil("the bubble has burst", static () => Shot.m_fBubbleEndTime > 0f && Shot.GetCurTime() > Shot.m_fBubbleEndTime + 0.2f,
            30f);
        Assert.True(light.ActiveInScene);
        WaitForRest();
    }

    /// <summary>A wall twenty metres in front of the ball, as high as a tree and across its whole way.</summary>
    static (Vector3 Ball, Vector3 Ahead, Vector3 Foot, Vector3[] Corners) GetWallAhead()
    {
        // Has to be called after the ball is placed. The height is removed before normalizing, so
        // distances along the direction are level metres even if the cup lies higher or lower. The
        // side vector is 20 m long, which makes the wall 40 m wide.
        Vector3 ball = Golfer.m_sBallSourcePosition, forward = Vector3.Normalize((Cup - ball) with { Y = 0f }),
            side = Vector3.Cross(forward, Vector3.UnitY) * 20f;
        // The wall starts 1 m below the ball's level, which leaves no gap where the ground falls
        // slightly, and ends 29 m above it. The corners run round the rectangle, so the triangles
        // 0, 1, 2 and 0, 2, 3 cover it.
        Vector3 foot = ball + forward * 20f - Vector3.UnitY, top = foot + Vector3.UnitY * 30f;
        return (ball, forward, foot, [foot - side, top - side, top + side, foot + side]);
    }

    /// <summary>
    /// Otherwise, the ball would shoot through the air from the letterbox to the pipe, drawing a line behind it, and its bubble would shine
    /// again after it has burst.
    /// </summary>
    [Theory]
    [InlineData(SKILL.COUNT)]
    [InlineData(SKILL.BUBBLESHOT)]
    public void The_ball_is_hidden_on_its_way_through_the_post(SKILL skill)
    {
        PlaceBall(105f);
        (Vector3 ball, Vector3 forward, Vector3 foot, Vector3[] wall) = GetWallAhead();
        // The last six indices repeat both triangles in reverse, so the wall has a face on either
        // side. The entrance is at its foot, 20 m ahead of the ball, and the exit 70 m ahead and 3
        // m up.
        HoleScenes.Fill(new HoleScene([new($"{HoleScene.PortalIn}_box", "Object", wall, [0, 1, 2, 0, 2, 3, 2, 1, 0, 3, 2, 0])],
            [new(HoleScene.PortalIn, foot, 0f), new(HoleScene.PortalOut, ball + forward * 70f + Vector3.UnitY * 3f, 0f)]));
        // Comes after the scene is filled and before the swing, so that the terrain is set up with
        // the wall and the portals in it.
        CTerrain.Instance.InitHole();
        SceneObject bubble = Q4.effect.EffectDirector.Instance!.Resource!.Transform.FindDescendant("EFF_BUBBLESHOT_LOOP")!.Object;
        // COUNT stands for a shot without a skill here.
        if (skill != SKILL.COUNT) Golfer.SetSkill(skill, observeshot: false);
        Pilot.Step(2); // the preview finds its place
        Swing();
        Pilot.WaitUntil("the ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        // Null means that the ball was hidden in the last step. It starts at the ball's place, so
        // the first step is checked as well.
        Vector3? lastVisiblePosition = ball;
        while (!Shot.m_bReplayEnd)
        {
            Pilot.Step();
            Vector3 position = Golfer.m_CBall!.position;
            // Compares only two steps in a row that both show the ball. The way from the entrance
            // to the exit is about 50 m, so it would break the limit of 5 m if the ball were seen
            // at both ends without a hidden step between them.
            if (lastVisiblePosition is { } last && IsBallVisible) Assert.InRange(Vector3.Distance(last, position), 0f, 5f);
            lastVisiblePosition = IsBallVisible ? position : null;
            Assert.False(bubble.ActiveInScene);
        }
        // The wall stands at 20 m, so more than 30 m along the line to the cup means that the ball
        // got past it. Reading the value also fails if the ball is still hidden at the end.
        Assert.True(Vector3.Dot(lastVisiblePosition!.Value - ball, forward) > 30f);
        WaitForRest();
    }

    /// <summary>Otherwise, it would hang in the leaves that the ball touches first, and throw it back.</summary>
    [Fact]
    public void The_pudding_stands_on_the_ground()
    {
        PlaceBall(105f);
        (Vector3 ball, Vector3 forward, _, Vector3[] wall) = GetWallAhead();
        Vector3[] triangles = [wall[0], wall[1], wall[2], wall[0], wall[2], wall[3]];
        // Reversing the whole list reverses the corner order within each triangle too, which turns
        // its face round.
        AddObstacle("tree", "Object", [.. triangles, .. Enumerable.Reverse(triangles)]); // solid from both sides
        Golfer.SetSkill(SKILL.JELLYSHOT, observeshot: false);
        Pilot.Step(2); // the preview finds its place
        // Checked before the swing, because the preview has already chosen the place by then.
        Assert.Equal(CTerrain.Instance.GetTerrainHeight(Shot.m_sJellyPosition), Shot.m_sJellyPosition.Y, 0.01f);
        Swing();
        WaitForRest();
        // The source position is now where the ball came to rest, while the local still holds the
        // old place. Only the part along the line to the cup counts; the wall is at 20 m, so 30 m
        // is well beyond it.
        float flownDistance = Vector3.Dot(Golfer.m_sBallSourcePosition - ball, forward);
        Assert.True(flownDistance > 30f, $"{flownDistance} m");
    }

    /// <summary>Otherwise, it would burn on the grass like a falling star, as if the castle had dropped it.</summary>
    [Fact]
    public void A_ball_thrown_back_on_its_way_up_to_the_castle_stops_burning()
    {
        PlacedShot.AddCourseSkill(COURSE.SKYCASTLE);
        PlaceBall(105f);
        // A level plate of 300 m by 300 m, 45 m above the cup and centred on it.
        Vector3 rockCenter = Cup + Vector3.UnitY * 45f, side = Vector3.UnitX * 150f, along = Vector3.UnitZ * 150f;
        Vector3[] triangles =
            [rockCenter - side - along, rockCenter - side + along, rockCenter + side + along, rockCenter - side - along,
                rockCenter + side + along, rockCenter + side - along];
        AddObstacle("rock_", "Object", [.. triangles, .. Enumerable.Reverse(triangles)]); // solid from both sides
        SceneObject light = Q4.effect.EffectDirector.Instance!.Resource!.Transform.FindDescendant("EFF_SKYCASTLE_METEOR")!.Object;
        Swing();
        Pilot.WaitUntil("the rock has thrown it back",
            static () => Shot.m_fCourseSkillStopTime > 0f && Shot.GetCurTime() > Shot.m_fCourseSkillStopTime, 30f);
        // Proves that the rock cut the climb short: the course skill has to be over within 3.5 s
        // of its start. Otherwise, the loop below would watch an ordinary drop.
        Assert.True(Shot.GetCurTime() < Shot.m_fCourseSkillStartTime + 3.5f, $"{Shot.GetCurTime() - Shot.m_fCourseSkillStartTime} s");
        while (!Shot.m_bReplayEnd)
        {
            Assert.False(light.ActiveInScene);
            Pilot.Step();
        }
        WaitForRest();
    }

    /// <summary>From close to the cup, the column of light would fill the picture.</summary>
    [Fact]
    public void The_camera_awaiting_a_ball_keeps_away_from_the_cup()
    {
        PlacedShot.AddCourseSkill(COURSE.SKYCASTLE);
        PlaceBall(105f);
        Swing();
        // The target position is read right after this, so the wait must last until the shot has a
        // stop time for the course skill.
        Pilot.WaitUntil("the castle knows where to drop the ball",
            static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT && Shot.m_fCourseSkillStopTime > 0f, 30f);
        Vector3 offsetToCup = Cup - Shot.m_sSkyCastleTargetPos;
        // The sites are copied, changed and assigned back as a whole, so the array held before is
        // not edited in place.
        BallDropCameraSite[] sites = [.. CameraDirection.Instance!.ImpactBallDropCameraSite];
        // Provokes the worst case by putting the site exactly at the cup: the distance is that
        // from the drop target to the cup, and the angle is the cup's heading relative to the aim.
        // With an aim of 30 degrees and a cup at 50, it is -20. Equal heights from and to leave no
        // range.
        sites[(int)BALLDROPCAMERASITE.SITE_13] = new BallDropCameraSite
        {
            XzAngle = GetHeading(ShotCamera.GetAimDirection(Golfer)) - GetHeading(offsetToCup),
            XzDistance = BallMaths.LengthXZ(offsetToCup),
            YLowHeightFrom = 5f, YLowHeightTo = 5f,
        };
        CameraDirection.Instance.ImpactBallDropCameraSite = sites;
        Pilot.WaitUntil("the camera waits on the ground", static () => Shot.GetCurTime() > Shot.m_fCourseSkillStopTime - 1.5f, 30f);
        // The site asks for a camera right at the cup, so this distance can only come from the
        // camera keeping away by itself.
        Assert.True(CUtil.GetDistXZ(Q4.CameraManager.Instance.m_sCurPos, Cup) > 2.5f);
        WaitForRest();

        // Degrees from the positive Z axis towards positive X: (0, 0, 1) gives 0 and (1, 0, 0)
        // gives 90.
        static float GetHeading(Vector3 direction) => MathF.Atan2(direction.X, direction.Z) * CConst.R2D;
    }

    /// <summary>The ball may lie below a bank.</summary>
    [Fact]
    public void The_first_ring_is_not_seen_from_inside_the_ground()
    {
        PlaceBall(105f);
        // Points level from the cup to the ball, so adding it leads to the ground behind the ball.
        Vector3 ball = Golfer.m_sBallSourcePosition, back = Vector3.Normalize((ball - Cup) with { Y = 0f }),
            side = Vector3.Cross(Vector3.UnitY, back) * 9f;
        // The bank begins 1.2 m behind the ball at its level and climbs 4 m over the next 7.8 m,
        // about 27 degrees. A camera 5.1 m behind the ball would need to be more than 2 m above
        // it.
        Vector3 nearEdge = ball + back * 1.2f, farEdge = ball + back * 9f + Vector3.UnitY * 4f;
        // The corner order makes the cross product of each triangle's first two edges point up.
        // Unlike the walls, the bank has only this one face, so another order would turn it to the
        // ground.
        AddObstacle("coll_FAIRWAY", "Default", nearEdge - side, farEdge - side, farEdge + side, nearEdge - side, farEdge + side,
            nearEdge + side);
        Golfer.SetSkill(SKILL.WORMHOLE, observeshot: false);
        Swing();
        Pilot.WaitUntil("the ring is seen", static () => Golfer.PlayerState == PLAYERSTATE.PS_OBJECTAPPEAR && Golfer.GetStateTime() > 1f);
        Vector3 cameraPosition = Q4.CameraManager.Instance.m_sCurPos;
        Assert.True(cameraPosition.Y > CTerrain.Instance.GetTerrainHeight(cameraPosition),
            $"{cameraPosition.Y} m, the ground {CTerrain.Instance.GetTerrainHeight(cameraPosition)} m");
    }

    /// <summary>Time may run out, or the view may change, between the choice of a skill and its shot.</summary>
    [Fact]
    public void An_announced_skill_is_neither_seen_nor_heard_once_the_view_has_left()
    {
        PlaceBall(105f);
        // Kept in a local so that the steps after the view has left act on the same player,
        // whatever the property returns by then.
        CPlayer golfer = Golfer;
        SceneObject glow = Q4.effect.EffectDirector.Instance!.Resource!.Transform.FindDescendant("EFF_CAST_BLACKHOLE")!.Object;
        golfer.SetSkill(SKILL.BLACKHOLE, observeshot: false);
        Pilot.WaitSeconds(0.5f);
        // Shows that the light and the sound had started. Without this, the final check would also
        // pass if neither had ever been there.
        Assert.Equal((true, true), (glow.ActiveInScene, IsSkillAudible()));
        CPlayerManager.SetActive(golfer, false);
        Pilot.WaitSeconds(0.5f);
        Assert.Equal((false, false), (glow.ActiveInScene, IsSkillAudible()));

        // A source without a clip doesn't match the pattern, so it needs no check for null.
        static bool IsSkillAudible() => Q4.SoundManager.Instance!.Object.GetAllInChildren<AudioSource>()
            .Exists(static source => source is { Playing: true, Clip.Name: "SE_Skill_BlackHole_02" });
    }

    /// <summary>The club rises while the skill is called, because the swing that follows leaves no time for it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Light_gathers_at_the_ball_until_it_is_struck_or_the_view_leaves(bool viewLeaves)
    {
        PlaceBall(105f);
        CPlayer golfer = Golfer;
        SceneObject light = Q4.effect.EffectDirector.Instance!.Resource!.Transform.FindDescendant("EFF_GATHER")!.Object;
        golfer.SetSkill(SKILL.TORNADO, observeshot: false);
        Swing();
        Pilot.WaitUntil("the skill is called", () => golfer.PlayerState == PLAYERSTATE.PS_SKILLCAST);
        Pilot.WaitSeconds(0.5f);
        Assert.True(light.ActiveInScene);
        if (viewLeaves) CPlayerManager.SetActive(golfer, false);
        else Pilot.WaitUntil("the ball flies", () => golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        // A short wait for both endings, so the light has to go out quickly and not just fade some
        // time later.
        Pilot.WaitSeconds(0.1f);
        Assert.False(light.ActiveInScene);
    }

    /// <summary>It would be lost beside a glowing club. The other clubs in the bag don't matter.</summary>
    [Theory]
    [InlineData(eCLUB_GROUP.CG_WOODS, CLUBEFFECTSHOWTYPE.ON, true)]
    [InlineData(eCLUB_GROUP.CG_IRON, CLUBEFFECTSHOWTYPE.ON, false)]
    [InlineData(eCLUB_GROUP.CG_IRON, CLUBEFFECTSHOWTYPE.OFF, true)]
    public void Light_gathers_unless_the_held_club_visibly_glows(eCLUB_GROUP glowing, CLUBEFFECTSHOWTYPE option, bool isLightExpected)
    {
        PlaceBall(105f);
        SceneObject light = Q4.effect.EffectDirector.Instance!.Resource!.Transform.FindDescendant("EFF_GATHER")!.Object;
        GameOptionManager.Instance!.ClubEffectShowType = option;
        // The bag holds a single club, whose group decides the case: a glowing wood is not the one
        // in hand, a glowing iron is.
        Golfer.LoadClubs([new ClubObject(glowing, 3, clubeffecttype: Q4.CLUB_EFFECT_TYPE.fire, effectlevel: 4)]);
        Golfer.SetSkill(SKILL.TORNADO, observeshot: false);
        // The cases rest on this: an iron is held even if only a wood was loaded. Light is then
        // missing only if the iron glows and the option shows it.
        Assert.Equal(eCLUB_GROUP.CG_IRON, Golfer.m_eClubGroup);
        Swing();
        Pilot.WaitUntil("the skill is called", static () => Golfer.PlayerState == PLAYERSTATE.PS_SKILLCAST);
        Pilot.WaitSeconds(0.5f);
        Assert.Equal(isLightExpected, light.ActiveInScene);
    }

    /// <summary>Otherwise, it would burn at the golfer's feet when the view returns.</summary>
    [Theory]
    [InlineData(SKILL.WINDBREAKER, false)]
    [InlineData(SKILL.TROUBLEMASTER, false)]
    [InlineData(SKILL.BUBBLESHOT, true)]
    [InlineData(SKILL.TORNADO, true)]
    public void A_skills_announcement_light_goes_out_behind_the_ball(SKILL skill, bool isSkipped)
    {
        PlaceBall(105f);
        // The effect is found by the name of the enum member, for example EFF_CAST_TORNADO, so a
        // new case needs an effect named like its skill.
        SceneObject light = Q4.effect.EffectDirector.Instance!.Resource!.Transform.FindDescendant($"EFF_CAST_{skill}")!.Object;
        Golfer.SetSkill(skill, observeshot: false);
        Pilot.Step(2);
        Swing();
        Pilot.WaitUntil("the ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        // The light must still burn when the ball leaves, which shows that it goes out during the
        // flight and was not simply missing.
        Assert.True(light.ActiveInScene);
        if (isSkipped) Golfer.ShotSkipButtonAction();
        // Looks shortly before the rest, so the light has to be out by then and can't rely on the
        // cleanup after the shot.
        Pilot.WaitUntil("it nearly rests", static () => Shot.IsAboutToStop(0.1f));
        Assert.False(light.ActiveInScene);
    }

    /// <summary>The strike is faster than usual, but the joy about a holed ball isn't.</summary>
    [Fact]
    public void A_golfer_who_announced_a_skill_moves_normally_after_the_strike()
    {
        PlaceBall(105f);
        Golfer.SetSkill(SKILL.TORNADO, observeshot: false);
        Swing();
        // Waits for the faster strike first; a golfer who had moved at normal speed throughout
        // would pass the last check too.
        Pilot.WaitUntil("the golfer strikes", static () => Golfer.m_sPlayerAnimator!.Speed > 1.5f);
        Pilot.WaitUntil("the ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        Assert.Equal(1f, Golfer.m_sPlayerAnimator!.Speed);
    }

    /// <summary>A skipped flight ends some seconds before the splash.</summary>
    [Theory]
    [InlineData(-0.2f, true)]
    [InlineData(0.01f, false)]
    public void Only_a_sunken_ball_is_hidden_after_a_skip(float sinceSplash, bool isVisible)
    {
        Vector3 from = Golfer.m_sBallSourcePosition;
        // The surface lies 5 m above the ball's level and starts 10 m ahead, so the ball rises
        // past its edge and falls into it from above.
        AddWater(from.Y + 5f, fromZ: from.Z + 10f);
        Shot.StartPhysics(new Strike(eCLUB_TYPE.CT_7I, new ShotLaunch(0f, 50f, 0f, 0.03f, -3000f, 0f), from + Vector3.UnitZ));
        // Computes the flight in one call, so the splash and its place in the record are known
        // before anything is replayed.
        Shot.UpdatePhysics(false, 100f);
        Assert.True(Shot.m_bWaterHazardIn);

        // The index of the splash in the record times the length of a record step gives its time.
        // The cases replay up to 0.2 s before it, with the ball still in view, and to 0.01 s after
        // it.
        Shot.ReplayPhysics(isSimulate: false, Shot.m_nWaterHazardInTraceOffset * CConst.S_UNIT_SEC + sinceSplash,
            stopAtTerrainBound: false);

        Assert.Equal(isVisible, IsBallVisible);
    }

    /// <summary>The camera is thirty metres away. Otherwise, only a few sparks of a bursting firework would be visible.</summary>
    [Theory]
    [InlineData(SKILL.ROCKETSHOT, "EFF_ROCKETSHOT_BOUND")]
    [InlineData(SKILL.WINDBREAKER, "EFF_WINDBREAK_BOUND")]
    [InlineData(SKILL.BURSTBACKSPIN, "EFF_BURSTBACKSPIN_SMOKE")]
    public void A_skills_landing_effect_is_visible_from_afar(SKILL skill, string effect)
    {
        PlaceBall(105f);
        SceneObject burst = Q4.effect.EffectDirector.Instance!.Resource!.Transform.FindDescendant(effect)!.Object;
        Golfer.SetSkill(skill, observeshot: false);
        Swing();
        Pilot.WaitUntil("the ball lands", () => burst.ActiveInScene, 60f);
        float distance = Vector3.Distance(Q4.CameraManager.Instance.m_sCurPos, burst.Transform.Position);
        // The size needed grows with the distance: from 30 m, the scale has to exceed 1.2.
        Assert.True(burst.Transform.LocalScale.X > distance * 0.04f, $"{burst.Transform.LocalScale.X} from {distance} m");
    }

    /// <summary>Otherwise, it would lie on the planks where a bridge leads over the water.</summary>
    [Fact]
    public void The_ring_drawn_by_a_ball_lies_on_the_water()
    {
        Vector3 from = Golfer.m_sBallSourcePosition;
        AddWater(from.Y + 1.5f, fromZ: from.Z + 10f);
        // A road 6.5 m above the water over the same area plays the bridge, so a search for the
        // highest surface would find the planks.
        AddWater(from.Y + 8f, fromZ: from.Z + 10f, "coll_ROAD");
        Shot.StartPhysics(new Strike(eCLUB_TYPE.CT_7I, new ShotLaunch(0f, 30f, 0f, 0.015f, -3000f, 0f), from + Vector3.UnitZ));
        Shot.UpdatePhysics(false, 100f);

        Shot.ReplayPhysics(isSimulate: false, Shot.m_nWaterHazardInTraceOffset * CConst.S_UNIT_SEC + 0.01f, stopAtTerrainBound: true);

        Q4.effect.Effect ring =
            Assert.Single(Scenes.FindAll<Q4.effect.Effect>(), static effect => effect.Object.Name.Contains("DUCK_AND_DRAKE"));
        // The water is at 1.5 m, and the ring floats 0.1 m above it. On the bridge, it would be at
        // about 8 m.
        Assert.Equal(from.Y + 1.6f, ring.Transform.Position.Y, 0.05f);
        float distance = Vector3.Distance(Q4.CameraManager.Instance.m_sCurPos, ring.Transform.Position);
        // the splash would hide a smaller one
        Assert.True(ring.Transform.LocalScale.X > distance * 0.15f, $"{ring.Transform.LocalScale.X} from {distance} m");
    }

    /// <summary>The foot of a bank counts as water, but the ball must not splash on dry land.</summary>
    [Fact]
    public void A_ball_lost_on_the_bank_splashes_in_the_water_below()
    {
        Vector3 from = Golfer.m_sBallSourcePosition;
        float level = from.Y + 1.5f;
        AddWater(level, fromZ: from.Z + 5f);
        // The first shot falls on flat water and only finds the spot where the bank has to be
        // built.
        Vector3 splashOnWater = GetSplashPoint();
        // Heights count from the water and Z from the first splash, so this may be called only
        // after that splash is known.
        Vector3 GetPoint(float x, float height, float z) => new(x, level + height, splashOnWater.Z + z);
        // The bank slopes from 0.8 m height, 1 m before the first splash, to the water 0.5 m
        // behind it. At the splash itself, it is 0.8 * 0.5 / 1.5, about 0.27 m high.
        AddObstacle("coll_WATER", "Default", GetPoint(-9f, 0.8f, -1f), GetPoint(-9f, 0f, 0.5f), GetPoint(9f, 0f, 0.5f),
            GetPoint(-9f, 0.8f, -1f),
            GetPoint(9f, 0f, 0.5f), GetPoint(9f, 0.8f, -1f));
        // The same shot again, now stopped by the bank. It also leaves its flight in the physics
        // for the replay below, so no other shot may come between.
        Vector3 splashOnBank = GetSplashPoint();
        Assert.InRange(splashOnBank.Y, level + 0.2f, level + 0.8f);

        Shot.ReplayPhysics(isSimulate: false, Shot.m_nWaterHazardInTraceOffset * CConst.S_UNIT_SEC + 0.01f, stopAtTerrainBound: true);

        Q4.effect.Effect ring =
            Assert.Single(Scenes.FindAll<Q4.effect.Effect>(), static effect => effect.Object.Name.Contains("DUCK_AND_DRAKE"));
        Assert.Equal(level + 0.1f, ring.Transform.Position.Y, 0.01f);
        // The foot of the bank is 0.5 m behind the first splash, so the ring has to lie past it,
        // but by no more than 0.3 m.
        Assert.InRange(ring.Transform.Position.Z, splashOnWater.Z + 0.5f, splashOnWater.Z + 0.8f);

        Vector3 GetSplashPoint()
        {
            Shot.StartPhysics(new Strike(eCLUB_TYPE.CT_7I, new ShotLaunch(0f, 65f, 0f, 0.015f, -3000f, 0f), from + Vector3.UnitZ));
            Shot.UpdatePhysics(false, 100f);
            return Shot.m_sBallPosRecord[Shot.m_nWaterHazardInTraceOffset];
        }
    }

    /// <summary>
    /// Adds a level rectangle that reaches 200 m along Z from the given start. X runs from -200 to
    /// 200 in world coordinates, not relative to the ball. The lie is the obstacle's name and
    /// decides what the surface counts as.
    /// </summary>
    static void AddWater(float height, float fromZ, string lie = "coll_WATER")
    {
        Vector3 GetPoint(float x, float z) => new(x, height, fromZ + z);
        AddObstacle(lie, "Default", GetPoint(-200f, 0f), GetPoint(-200f, 200f), GetPoint(200f, 200f), GetPoint(-200f, 0f),
            GetPoint(200f, 200f), GetPoint(200f, 0f));
    }
}
