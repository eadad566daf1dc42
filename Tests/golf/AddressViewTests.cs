using System.Numerics;
using Engine;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Tests;

public sealed class AddressViewTests : GolferTest
{
    /// <summary>
    /// Ground that comes into the picture pushes the eye up. The player still sees the ball, and nothing jumps at the press.
    /// </summary>
    [Fact]
    public void The_ball_stays_in_sight_when_the_ground_lifts_the_eye()
    {
        CameraManager eyes = CameraManager.Instance;
        LiftEye();
        float height = eyes.MainCamera!.Transform.Position.Y;
        Assert.True(height > eyes.m_sCurPos.Y + 0.3f);
        Assert.InRange(eyes.MainCamera.ViewportPoint(Golfer.GetBallPos()).Y, 0.03f, 0.2f);
        Golfer.ShotButtonAction();
        Pilot.Until("the gauge runs", static () => CGauge.Instance.m_bGaugeRunState);
        Pilot.Step(2);
        Assert.Equal(height, eyes.MainCamera.Transform.Position.Y, 3);
    }

    /// <summary>
    /// Where the ground lifts the eye, the picture tilted up by some degrees as the swing began, and faded when a tap called it off.
    /// </summary>
    [Fact]
    public void A_lifted_eye_holds_still_as_a_swing_is_called_off_or_begins()
    {
        LiftEye();
        Golfer.ShotButtonAction();
        Pilot.Until("the gauge runs", static () => CGauge.Instance.m_bGaugeRunState);
        Pilot.Tap(Screen.Size * new Vector2(0.4f, 0.3f));
        Assert.Equal((PLAYERSTATE.PS_AIM, false), (Golfer.PlayerState, Dissolve.Share > 0f));
        Vector3 look = CameraManager.Instance.MainCamera!.Transform.Forward;
        Golfer.Cinema.m_eCinemaImpactCameraSet = IMPACTCAMERASET.APPROACH_A03; // has no prepared camera
        Swing();
        Pilot.Step();
        Assert.InRange(Turn.Angle(look, CameraManager.Instance.MainCamera.Transform.Forward), 0f, 1f);
    }

    /// <summary>Ground that was in the way of the last shot's view doesn't lift that of the next.</summary>
    [Fact]
    public void Each_shot_is_seen_from_its_own_height()
    {
        CameraManager eyes = CameraManager.Instance;
        LiftEye();
        LayBall(150f);
        Pilot.Step(2);
        Assert.Equal(eyes.m_sCurPos.Y, eyes.MainCamera!.Transform.Position.Y, 2);
    }

    /// <summary>
    /// While one looks at what waits for the ball, nobody moves the eye: the ground lifts it once, not with every picture.
    /// </summary>
    [Fact]
    public void A_lifted_eye_that_nobody_moves_stays_at_its_height()
    {
        CameraManager eyes = CameraManager.Instance;
        LiftEye();
        Golfer.SetSkill(SKILL.BUBBLESHOT, observeshot: true);
        Swing();
        Pilot.Until("the bubble is about to appear", static () => Golfer.PlayerState == PLAYERSTATE.PS_OBJECTAPPEAR);
        for (int frame = 0; frame < 150 && Golfer.PlayerState == PLAYERSTATE.PS_OBJECTAPPEAR; frame++)
        {
            Pilot.Step();
            Assert.InRange(eyes.MainCamera!.Transform.Position.Y - eyes.m_sCurPos.Y, 0f, 1f);
        }
    }

    /// <summary>It stood in the bank itself, whose ground was missing below the golfer.</summary>
    [Fact]
    public void The_eye_stands_above_a_bank_that_rises_behind_the_ball()
    {
        LayBall(CTerrain.Instance.GetTerrainHeightPosition(new Vector3(58.5f, 0f, 78f)));
        Pilot.Seconds(1f);
        Vector3 eye = Eye.Transform.Position;
        Assert.InRange(eye.Y - CTerrain.Instance.GetTerrainHeight(eye), 0.2f, 0.5f);
    }

    /// <summary>
    /// A player who looks on may have his own map open as a golfer begins to swing. The picture cut into the ground behind that one until
    /// the strike.
    /// </summary>
    [Fact]
    public void A_swing_that_closes_the_map_is_seen_from_above_the_bank_behind_the_ball()
    {
        LayBall(CTerrain.Instance.GetTerrainHeightPosition(new Vector3(60f, 0f, 76f)));
        Pilot.Seconds(1f);
        float height = Eye.Transform.Position.Y;
        Assert.True(height > CameraManager.Instance.m_sCurPos.Y + 1f);
        CameraManager.Instance.ChangeState("QuarterViewCamera");
        Pilot.Seconds(2f);
        Golfer.ShotButtonAction(observeshot: true);
        Pilot.Step(2);
        Assert.Equal(height, Eye.Transform.Position.Y, 0.1f);
    }

    /// <summary>One picture from too high flashed up between the call and the strike.</summary>
    [Fact]
    public void A_called_skill_is_left_from_where_it_was_seen()
    {
        LayBall(150f);
        LiftEye();
        Golfer.SetSkill(SKILL.BURSTBACKSPIN, observeshot: true);
        Golfer.Cinema.m_eCinemaImpactCameraSet = IMPACTCAMERASET.NORMAL_D03;
        Swing();
        Pilot.Until("the skill is called", static () => Golfer.PlayerState == PLAYERSTATE.PS_SKILLCAST);
        while (!CameraDirection.Instance!.IsPresetShown)
        {
            Pilot.Step();
            Assert.Equal(CameraManager.Instance.m_sCurPos, Eye.Transform.Position);
        }
    }

    /// <summary>It stood above the picture, or below it where a bank behind the ball had lifted the eye.</summary>
    [Theory]
    [InlineData(30f, false)]
    [InlineData(80f, true)]
    public void The_ring_that_waits_for_a_steep_shot_is_in_the_picture(float away, bool lifted)
    {
        LayBall(away);
        if (lifted) LiftEye();
        Golfer.SetSkill(SKILL.HIGHSHOT, observeshot: true);
        Golfer.SetSkill(SKILL.WORMHOLE, observeshot: true);
        Swing();
        Pilot.Until("the ring appears", static () => Golfer.PlayerState == PLAYERSTATE.PS_OBJECTAPPEAR);
        Pilot.Seconds(1.7f);
        Assert.Equal(PLAYERSTATE.PS_OBJECTAPPEAR, Golfer.PlayerState);
        Assert.Equal(CameraManager.Instance.m_sCurPos, Eye.Transform.Position);
        Assert.InRange(Eye.ViewportPoint(CPhysics.Instance.m_sWormHoleInPosition).Y, 0.15f, 0.85f);
    }

    /// <summary>The course behind the score card doesn't freeze.</summary>
    [Fact]
    public void While_a_result_is_read_the_eye_looks_slowly_about()
    {
        Golfer.SetState(PLAYERSTATE.PS_HOLEOUT);
        CameraManager.Instance.SetFOV(20f); // as a last putt is followed
        ((SceneMainGame)CSceneMgr.Instance.CurrentScene!).ShowRoundResult();
        Pilot.Seconds(1f);
        Assert.Equal(CameraDirection.CameraFOV, CameraManager.Instance.MainCamera!.FieldOfView);
        Vector3 look = CameraManager.Instance.m_sCurLookVector;
        Pilot.Seconds(4f);
        Assert.InRange(Turn.Angle(look, CameraManager.Instance.m_sCurLookVector), 2f, 5f);
    }
}
