using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

public class SkillStagingTests : GolferTest
{
    static CPhysics Shot => CPhysics.Instance;

    static bool IsBallSeen => Golfer.m_CBall!.IsVisible;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_ball_is_hidden_between_the_rings(bool skipped)
    {
        LayBall(105f);
        Golfer.SetSkill(SKILL.WORMHOLE, observeshot: false);
        Swing();
        Pilot.Until("the ball is in the first ring", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT
            && Shot.m_fWormHoleInTime > 0f && Shot.GetCurTime() > Shot.m_fWormHoleInTime + 0.1f);
        Assert.False(IsBallSeen);
        if (skipped)
        {
            Golfer.ShotSkipButtonAction();
        }
        else
        {
            Pilot.Until("it is about to leave the second", static () => Shot.GetCurTime() > Shot.m_fWormHoleOutTime - 0.1f);
            Assert.False(IsBallSeen);
        }
        Pilot.Until("it flies on", static () => IsBallSeen, 2f);
        WaitForRest();
    }

    /// <summary>
    /// Otherwise, an empty green would be shown for a second, because no whirl is there after a skip, and then the picture would change
    /// again.
    /// </summary>
    [Theory]
    [InlineData(1f)]
    [InlineData(5f)]
    public void A_skip_leads_to_where_the_lagoon_drops_the_ball(float after)
    {
        PlacedShot.LendSkill(COURSE.BLUELAGOON);
        LayBall(105f);
        Swing();
        Pilot.Until("the whirl has the ball", () => Shot.m_fCourseSkillStartTime > 0f
            && Shot.GetCurTime() > Shot.m_fCourseSkillStartTime + after);
        Golfer.ShotSkipButtonAction();
        Assert.True(IsBallSeen);
        Pilot.Step();
        Vector3 eye = Q4.CameraManager.Instance.m_sCurPos;
        Pilot.Until("it lies there", static () => Shot.m_bReplayEnd, 1f);
        Assert.InRange(Vector3.Distance(eye, Q4.CameraManager.Instance.m_sCurPos), 0f, 0.5f);
        WaitForRest();
    }

    /// <summary>
    /// Otherwise, the camera would follow the ball over the whole course, whirl round, and then look past the whirl for three seconds.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_lagoons_second_whirl_is_seen_opening(bool bounced)
    {
        const float Leap = 10f;
        PlacedShot.LendSkill(COURSE.BLUELAGOON);
        LayBall(105f);
        if (bounced)
        {
            SceneObject well = SceneObject.Find("/unique_skill_C01")!;
            well.Transform.Position = CTerrain.Instance.GetTerrainHeightPosition(well.Transform.Position);
            (SkillSetting.Instance.COURSESKILL_RADIUS, SkillSetting.Instance.COURSESKILL_HEIGHT) = (4f, 1.5f);
            Target.Instance!.SetPosition(well.Transform.Position);
        }
        Swing();
        Pilot.Until("the ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        bool leapt = false;
        for (Vector3 last = Golfer.GetBallPos(); !Shot.m_bReplayEnd; last = Golfer.GetBallPos())
        {
            Pilot.Step();
            leapt |= Vector3.Distance(last, Golfer.GetBallPos()) > Leap;
            if (!leapt) continue;
            Q4.CameraManager eye = Q4.CameraManager.Instance;
            Assert.InRange(Vector3.Distance(eye.m_sCurPos, Shot.BallStoppedPosition), 0f, Leap);
            Assert.InRange(eye.MainCamera!.WorldToViewport(Shot.BallStoppedPosition).Y, 0.05f, 0.95f);
        }
        Assert.True(leapt);
        Assert.Equal(bounced, Shot.GetFirstTerrainBoundTime() < Shot.m_fCourseSkillStartTime);
        WaitForRest();
    }

    /// <summary>The bubble bursts when the ball is lifted out of it.</summary>
    [Fact]
    public void The_castles_light_rises_with_a_ball_held_by_a_bubble()
    {
        PlacedShot.LendSkill(COURSE.SKYCASTLE);
        LayBall(105f);
        SceneObject light = Q4.effect.EffectDirector.Instance!.Resource!.Transform.FindDescendant("EFF_SKYCASTLE_TRAIL")!.Object;
        Golfer.SetSkill(SKILL.BUBBLESHOT, observeshot: false);
        Pilot.Step(2); // the preview finds its place
        Swing();
        Pilot.Until("the bubble has burst", static () => Shot.m_fBubbleEndTime > 0f && Shot.GetCurTime() > Shot.m_fBubbleEndTime + 0.2f,
            30f);
        Assert.True(light.ActiveInScene);
        WaitForRest();
    }

    /// <summary>A wall twenty metres in front of the ball, as high as a tree and across its whole way.</summary>
    static (Vector3 Ball, Vector3 Ahead, Vector3 Foot, Vector3[] Corners) WallAhead()
    {
        Vector3 ball = Golfer.m_sBallSourcePosition, ahead = Vector3.Normalize((Cup - ball) with { Y = 0f }),
            side = Vector3.Cross(ahead, Vector3.UnitY) * 20f;
        Vector3 foot = ball + ahead * 20f - Vector3.UnitY, top = foot + Vector3.UnitY * 30f;
        return (ball, ahead, foot, [foot - side, top - side, top + side, foot + side]);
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
        LayBall(105f);
        (Vector3 ball, Vector3 ahead, Vector3 foot, Vector3[] wall) = WallAhead();
        HoleScenes.Fill(new HoleScene([new($"{HoleScene.PortalIn}_box", "Object", wall, [0, 1, 2, 0, 2, 3, 2, 1, 0, 3, 2, 0])],
            [new(HoleScene.PortalIn, foot, 0f), new(HoleScene.PortalOut, ball + ahead * 70f + Vector3.UnitY * 3f, 0f)]));
        CTerrain.Instance.InitHole();
        SceneObject bubble = Q4.effect.EffectDirector.Instance!.Resource!.Transform.FindDescendant("EFF_BUBBLESHOT_LOOP")!.Object;
        if (skill != SKILL.COUNT) Golfer.SetSkill(skill, observeshot: false);
        Pilot.Step(2); // the preview finds its place
        Swing();
        Pilot.Until("the ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        Vector3? seen = ball;
        while (!Shot.m_bReplayEnd)
        {
            Pilot.Step();
            Vector3 now = Golfer.m_CBall!.position;
            if (seen is { } last && IsBallSeen) Assert.InRange(Vector3.Distance(last, now), 0f, 5f);
            seen = IsBallSeen ? now : null;
            Assert.False(bubble.ActiveInScene);
        }
        Assert.True(Vector3.Dot(seen!.Value - ball, ahead) > 30f);
        WaitForRest();
    }

    /// <summary>Otherwise, it would hang in the leaves that the ball touches first, and throw it back.</summary>
    [Fact]
    public void The_pudding_stands_on_the_ground()
    {
        LayBall(105f);
        (Vector3 ball, Vector3 ahead, _, Vector3[] wall) = WallAhead();
        Vector3[] face = [wall[0], wall[1], wall[2], wall[0], wall[2], wall[3]];
        Stand("tree", "Object", [.. face, .. Enumerable.Reverse(face)]); // solid from both sides
        Golfer.SetSkill(SKILL.JELLYSHOT, observeshot: false);
        Pilot.Step(2); // the preview finds its place
        Assert.Equal(CTerrain.Instance.GetTerrainHeight(Shot.m_sJellyPosition), Shot.m_sJellyPosition.Y, 0.01f);
        Swing();
        WaitForRest();
        float flown = Vector3.Dot(Golfer.m_sBallSourcePosition - ball, ahead);
        Assert.True(flown > 30f, $"{flown} m");
    }

    /// <summary>Otherwise, it would burn on the grass like a falling star, as if the castle had dropped it.</summary>
    [Fact]
    public void A_ball_thrown_back_on_its_way_up_to_the_castle_stops_burning()
    {
        PlacedShot.LendSkill(COURSE.SKYCASTLE);
        LayBall(105f);
        Vector3 over = Cup + Vector3.UnitY * 45f, side = Vector3.UnitX * 150f, along = Vector3.UnitZ * 150f;
        Vector3[] face =
            [over - side - along, over - side + along, over + side + along, over - side - along, over + side + along, over + side - along];
        Stand("rock_", "Object", [.. face, .. Enumerable.Reverse(face)]); // solid from both sides
        SceneObject light = Q4.effect.EffectDirector.Instance!.Resource!.Transform.FindDescendant("EFF_SKYCASTLE_METEOR")!.Object;
        Swing();
        Pilot.Until("the rock has thrown it back",
            static () => Shot.m_fCourseSkillStopTime > 0f && Shot.GetCurTime() > Shot.m_fCourseSkillStopTime, 30f);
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
        PlacedShot.LendSkill(COURSE.SKYCASTLE);
        LayBall(105f);
        Swing();
        Pilot.Until("the castle knows where to drop the ball",
            static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT && Shot.m_fCourseSkillStopTime > 0f, 30f);
        Vector3 toCup = Cup - Shot.m_sSkyCastleTargetPos;
        BallDropCameraSite[] sites = [.. CameraDirection.Instance!.ImpactBallDropCameraSite];
        sites[(int)BALLDROPCAMERASITE.SITE_13] = new BallDropCameraSite
        {
            XzAngle = Heading(ShotCamera.GetAimDirection(Golfer)) - Heading(toCup), XzDistance = BallMaths.LengthXZ(toCup),
            YLowHeightFrom = 5f, YLowHeightTo = 5f,
        };
        CameraDirection.Instance.ImpactBallDropCameraSite = sites;
        Pilot.Until("the camera waits on the ground", static () => Shot.GetCurTime() > Shot.m_fCourseSkillStopTime - 1.5f, 30f);
        Assert.True(CUtil.GetDistXZ(Q4.CameraManager.Instance.m_sCurPos, Cup) > 2.5f);
        WaitForRest();

        static float Heading(Vector3 way) => MathF.Atan2(way.X, way.Z) * CConst.R2D;
    }

    /// <summary>The ball may lie below a bank.</summary>
    [Fact]
    public void The_first_ring_is_not_seen_from_inside_the_ground()
    {
        LayBall(105f);
        Vector3 ball = Golfer.m_sBallSourcePosition, back = Vector3.Normalize((ball - Cup) with { Y = 0f }),
            side = Vector3.Cross(Vector3.UnitY, back) * 9f;
        Vector3 near = ball + back * 1.2f, far = ball + back * 9f + Vector3.UnitY * 4f;
        Stand("coll_FAIRWAY", "Default", near - side, far - side, far + side, near - side, far + side, near + side);
        Golfer.SetSkill(SKILL.WORMHOLE, observeshot: false);
        Swing();
        Pilot.Until("the ring is seen", static () => Golfer.PlayerState == PLAYERSTATE.PS_OBJECTAPPEAR && Golfer.GetStateTime() > 1f);
        Vector3 eye = Q4.CameraManager.Instance.m_sCurPos;
        Assert.True(eye.Y > CTerrain.Instance.GetTerrainHeight(eye), $"{eye.Y} m, the ground {CTerrain.Instance.GetTerrainHeight(eye)} m");
    }

    /// <summary>Time may run out, or the view may change, between the choice of a skill and its shot.</summary>
    [Fact]
    public void An_announced_skill_is_neither_seen_nor_heard_once_the_view_has_left()
    {
        LayBall(105f);
        CPlayer golfer = Golfer;
        SceneObject glow = Q4.effect.EffectDirector.Instance!.Resource!.Transform.FindDescendant("EFF_CAST_BLACKHOLE")!.Object;
        golfer.SetSkill(SKILL.BLACKHOLE, observeshot: false);
        Pilot.Seconds(0.5f);
        Assert.Equal((true, true), (glow.ActiveInScene, IsHeard()));
        CPlayerManager.SetActive(golfer, false);
        Pilot.Seconds(0.5f);
        Assert.Equal((false, false), (glow.ActiveInScene, IsHeard()));

        static bool IsHeard() => Q4.SoundManager.Instance!.Object.GetAllInChildren<AudioSource>()
            .Exists(static source => source is { Playing: true, Clip.Name: "SE_Skill_BlackHole_02" });
    }

    /// <summary>The club rises while the skill is called, because the swing that follows leaves no time for it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Light_gathers_at_the_ball_until_it_is_struck_or_the_view_leaves(bool leaves)
    {
        LayBall(105f);
        CPlayer golfer = Golfer;
        SceneObject light = Q4.effect.EffectDirector.Instance!.Resource!.Transform.FindDescendant("EFF_GATHER")!.Object;
        golfer.SetSkill(SKILL.TORNADO, observeshot: false);
        Swing();
        Pilot.Until("the skill is called", () => golfer.PlayerState == PLAYERSTATE.PS_SKILLCAST);
        Pilot.Seconds(0.5f);
        Assert.True(light.ActiveInScene);
        if (leaves) CPlayerManager.SetActive(golfer, false);
        else Pilot.Until("the ball flies", () => golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        Pilot.Seconds(0.1f);
        Assert.False(light.ActiveInScene);
    }

    /// <summary>It would be lost beside a glowing club. The other clubs in the bag don't matter.</summary>
    [Theory]
    [InlineData(eCLUB_GROUP.CG_WOODS, CLUBEFFECTSHOWTYPE.ON, true)]
    [InlineData(eCLUB_GROUP.CG_IRON, CLUBEFFECTSHOWTYPE.ON, false)]
    [InlineData(eCLUB_GROUP.CG_IRON, CLUBEFFECTSHOWTYPE.OFF, true)]
    public void Light_gathers_unless_the_held_club_visibly_glows(eCLUB_GROUP glowing, CLUBEFFECTSHOWTYPE option, bool gathers)
    {
        LayBall(105f);
        SceneObject light = Q4.effect.EffectDirector.Instance!.Resource!.Transform.FindDescendant("EFF_GATHER")!.Object;
        GameOptionManager.Instance!.ClubEffectShowType = option;
        Golfer.LoadClubs([new ClubObject(glowing, 3, clubeffecttype: Q4.CLUB_EFFECT_TYPE.fire, effectlevel: 4)]);
        Golfer.SetSkill(SKILL.TORNADO, observeshot: false);
        Assert.Equal(eCLUB_GROUP.CG_IRON, Golfer.m_eClubGroup);
        Swing();
        Pilot.Until("the skill is called", static () => Golfer.PlayerState == PLAYERSTATE.PS_SKILLCAST);
        Pilot.Seconds(0.5f);
        Assert.Equal(gathers, light.ActiveInScene);
    }

    /// <summary>Otherwise, it would burn at the golfer's feet when the view returns.</summary>
    [Theory]
    [InlineData(SKILL.WINDBREAKER, false)]
    [InlineData(SKILL.TROUBLEMASTER, false)]
    [InlineData(SKILL.BUBBLESHOT, true)]
    [InlineData(SKILL.TORNADO, true)]
    public void A_skills_announcement_light_goes_out_behind_the_ball(SKILL skill, bool skipped)
    {
        LayBall(105f);
        SceneObject light = Q4.effect.EffectDirector.Instance!.Resource!.Transform.FindDescendant($"EFF_CAST_{skill}")!.Object;
        Golfer.SetSkill(skill, observeshot: false);
        Pilot.Step(2);
        Swing();
        Pilot.Until("the ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        Assert.True(light.ActiveInScene);
        if (skipped) Golfer.ShotSkipButtonAction();
        Pilot.Until("it nearly rests", static () => Shot.IsAboutToStop(0.1f));
        Assert.False(light.ActiveInScene);
    }

    /// <summary>The strike is faster than usual, but the joy about a holed ball isn't.</summary>
    [Fact]
    public void A_golfer_who_announced_a_skill_moves_normally_after_the_strike()
    {
        LayBall(105f);
        Golfer.SetSkill(SKILL.TORNADO, observeshot: false);
        Swing();
        Pilot.Until("the golfer strikes", static () => Golfer.m_sPlayerAnimator!.Speed > 1.5f);
        Pilot.Until("the ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        Assert.Equal(1f, Golfer.m_sPlayerAnimator!.Speed);
    }

    /// <summary>A skipped flight ends some seconds before the splash.</summary>
    [Theory]
    [InlineData(-0.2f, true)]
    [InlineData(0.01f, false)]
    public void Only_a_sunken_ball_is_hidden_after_a_skip(float sinceSplash, bool seen)
    {
        Vector3 from = Golfer.m_sBallSourcePosition;
        Flood(from.Y + 5f, fromZ: from.Z + 10f);
        Shot.StartPhysics(new Strike(eCLUB_TYPE.CT_7I, new ShotLaunch(0f, 50f, 0f, 0.03f, -3000f, 0f), from + Vector3.UnitZ));
        Shot.UpdatePhysics(false, 100f);
        Assert.True(Shot.m_bWaterHazardIn);

        Shot.ReplayPhysics(isSimulate: false, Shot.m_nWaterHazardInTraceOffset * CConst.S_UNIT_SEC + sinceSplash,
            stopAtTerrainBound: false);

        Assert.Equal(seen, IsBallSeen);
    }

    /// <summary>The camera is thirty metres away. Otherwise, only a few sparks of a bursting firework would be visible.</summary>
    [Theory]
    [InlineData(SKILL.ROCKETSHOT, "EFF_ROCKETSHOT_BOUND")]
    [InlineData(SKILL.WINDBREAKER, "EFF_WINDBREAK_BOUND")]
    [InlineData(SKILL.BURSTBACKSPIN, "EFF_BURSTBACKSPIN_SMOKE")]
    public void A_skills_landing_effect_is_visible_from_afar(SKILL skill, string effect)
    {
        LayBall(105f);
        SceneObject burst = Q4.effect.EffectDirector.Instance!.Resource!.Transform.FindDescendant(effect)!.Object;
        Golfer.SetSkill(skill, observeshot: false);
        Swing();
        Pilot.Until("the ball lands", () => burst.ActiveInScene, 60f);
        float away = Vector3.Distance(Q4.CameraManager.Instance.m_sCurPos, burst.Transform.Position);
        Assert.True(burst.Transform.LocalScale.X > away * 0.04f, $"{burst.Transform.LocalScale.X} from {away} m");
    }

    /// <summary>Otherwise, it would lie on the planks where a bridge leads over the water.</summary>
    [Fact]
    public void The_ring_drawn_by_a_ball_lies_on_the_water()
    {
        Vector3 from = Golfer.m_sBallSourcePosition;
        Flood(from.Y + 1.5f, fromZ: from.Z + 10f);
        Flood(from.Y + 8f, fromZ: from.Z + 10f, "coll_ROAD");
        Shot.StartPhysics(new Strike(eCLUB_TYPE.CT_7I, new ShotLaunch(0f, 30f, 0f, 0.015f, -3000f, 0f), from + Vector3.UnitZ));
        Shot.UpdatePhysics(false, 100f);

        Shot.ReplayPhysics(isSimulate: false, Shot.m_nWaterHazardInTraceOffset * CConst.S_UNIT_SEC + 0.01f, stopAtTerrainBound: true);

        Q4.effect.Effect ring =
            Assert.Single(Scenes.FindAll<Q4.effect.Effect>(), static effect => effect.Object.Name.Contains("DUCK_AND_DRAKE"));
        Assert.Equal(from.Y + 1.6f, ring.Transform.Position.Y, 0.05f);
        float away = Vector3.Distance(Q4.CameraManager.Instance.m_sCurPos, ring.Transform.Position);
        // the splash would hide a smaller one
        Assert.True(ring.Transform.LocalScale.X > away * 0.15f, $"{ring.Transform.LocalScale.X} from {away} m");
    }

    /// <summary>The foot of a bank counts as water, but the ball must not splash on dry land.</summary>
    [Fact]
    public void A_ball_lost_on_the_bank_splashes_in_the_water_below()
    {
        Vector3 from = Golfer.m_sBallSourcePosition;
        float level = from.Y + 1.5f;
        Flood(level, fromZ: from.Z + 5f);
        Vector3 wet = ComeDown();
        Vector3 At(float x, float height, float z) => new(x, level + height, wet.Z + z);
        Stand("coll_WATER", "Default", At(-9f, 0.8f, -1f), At(-9f, 0f, 0.5f), At(9f, 0f, 0.5f), At(-9f, 0.8f, -1f),
            At(9f, 0f, 0.5f), At(9f, 0.8f, -1f));
        Vector3 dry = ComeDown();
        Assert.InRange(dry.Y, level + 0.2f, level + 0.8f);

        Shot.ReplayPhysics(isSimulate: false, Shot.m_nWaterHazardInTraceOffset * CConst.S_UNIT_SEC + 0.01f, stopAtTerrainBound: true);

        Q4.effect.Effect ring =
            Assert.Single(Scenes.FindAll<Q4.effect.Effect>(), static effect => effect.Object.Name.Contains("DUCK_AND_DRAKE"));
        Assert.Equal(level + 0.1f, ring.Transform.Position.Y, 0.01f);
        Assert.InRange(ring.Transform.Position.Z, wet.Z + 0.5f, wet.Z + 0.8f);

        Vector3 ComeDown()
        {
            Shot.StartPhysics(new Strike(eCLUB_TYPE.CT_7I, new ShotLaunch(0f, 65f, 0f, 0.015f, -3000f, 0f), from + Vector3.UnitZ));
            Shot.UpdatePhysics(false, 100f);
            return Shot.m_sBallPosRecord[Shot.m_nWaterHazardInTraceOffset];
        }
    }

    static void Flood(float height, float fromZ, string lie = "coll_WATER")
    {
        Vector3 At(float x, float z) => new(x, height, fromZ + z);
        Stand(lie, "Default", At(-200f, 0f), At(-200f, 200f), At(200f, 200f), At(-200f, 0f), At(200f, 200f), At(200f, 0f));
    }
}
