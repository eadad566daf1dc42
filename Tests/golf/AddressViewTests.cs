using System.Numerics;
using Engine;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Tests;

public sealed class AddressViewTests : GolferTest
{
    /// <summary>
    /// Ground that would be in the picture lifts the camera. The player must still see the ball, and nothing may jump at the press.
    /// </summary>
    [Fact]
    public void The_ball_stays_visible_when_the_ground_lifts_the_camera()
    {
        CameraManager cameraManager = CameraManager.Instance;
        RaiseCamera();
        float cameraHeight = cameraManager.MainCamera!.Transform.Position.Y;
        Assert.True(cameraHeight > cameraManager.m_sCurPos.Y + 0.3f);
        Assert.InRange(cameraManager.MainCamera.WorldToViewport(Golfer.GetBallPos()).Y, 0.03f, 0.2f);
        Golfer.ShotButtonAction();
        Pilot.WaitUntil("the gauge runs", static () => CGauge.Instance.m_bGaugeRunState);
        Pilot.Step(2);
        Assert.Equal(cameraHeight, cameraManager.MainCamera.Transform.Position.Y, 3);
    }

    /// <summary>Otherwise, the picture would tilt up by some degrees when the swing begins, and fade when a tap cancels it.</summary>
    [Fact]
    public void A_lifted_camera_holds_still_as_a_swing_is_cancelled_or_begins()
    {
        RaiseCamera();
        Golfer.ShotButtonAction();
        Pilot.WaitUntil("the gauge runs", static () => CGauge.Instance.m_bGaugeRunState);
        Pilot.Tap(Screen.Size * new Vector2(0.4f, 0.3f));
        Assert.Equal((PLAYERSTATE.PS_AIM, false), (Golfer.PlayerState, Dissolve.OldPictureOpacity > 0f));
        Vector3 viewDirection = CameraManager.Instance.MainCamera!.Transform.Forward;
        Golfer.Cinema.m_eCinemaImpactCameraSet = IMPACTCAMERASET.APPROACH_A03; // this set has no prepared camera
        Swing();
        Pilot.Step();
        Assert.InRange(Turn.Angle(viewDirection, CameraManager.Instance.MainCamera.Transform.Forward), 0f, 1f);
    }

    /// <summary>Ground that was in the way of the last shot's view must not lift the camera for the next.</summary>
    [Fact]
    public void Each_shot_is_seen_from_its_own_height()
    {
        CameraManager cameraManager = CameraManager.Instance;
        RaiseCamera();
        PlaceBall(150f);
        Pilot.Step(2);
        Assert.Equal(cameraManager.m_sCurPos.Y, cameraManager.MainCamera!.Transform.Position.Y, 2);
    }

    /// <summary>
    /// While the player looks at what waits for the ball, the camera doesn't move. The ground must lift it once, not in every frame.
    /// </summary>
    [Fact]
    public void A_lifted_camera_that_nobody_moves_keeps_its_height()
    {
        CameraManager cameraManager = CameraManager.Instance;
        RaiseCamera();
        Golfer.SetSkill(SKILL.BUBBLESHOT, observeshot: true);
        Swing();
        Pilot.WaitUntil("the bubble is about to appear", static () => Golfer.PlayerState == PLAYERSTATE.PS_OBJECTAPPEAR);
        for (int frame = 0; frame < 150 && Golfer.PlayerState == PLAYERSTATE.PS_OBJECTAPPEAR; frame++)
        {
            Pilot.Step();
            Assert.InRange(cameraManager.MainCamera!.Transform.Position.Y - cameraManager.m_sCurPos.Y, 0f, 1f);
        }
    }

    /// <summary>Otherwise, the camera would be inside the bank, and the ground below the golfer would be missing.</summary>
    [Fact]
    public void The_camera_stays_above_a_bank_behind_the_ball()
    {
        PlaceBall(CTerrain.Instance.GetTerrainHeightPosition(new Vector3(58.5f, 0f, 78f)));
        Pilot.WaitSeconds(1f);
        Vector3 cameraPosition = MainCamera.Transform.Position;
        Assert.InRange(cameraPosition.Y - CTerrain.Instance.GetTerrainHeight(cameraPosition), 0.2f, 0.5f);
    }

    /// <summary>
    /// A watcher may have the map open when a golfer begins to swing. The picture must not cut into the ground behind the golfer until the
    /// strike.
    /// </summary>
    [Fact]
    public void A_swing_that_closes_the_map_is_seen_from_above_the_bank_behind_the_ball()
    {
        PlaceBall(CTerrain.Instance.GetTerrainHeightPosition(new Vector3(60f, 0f, 76f)));
        Pilot.WaitSeconds(1f);
        float cameraHeight = MainCamera.Transform.Position.Y;
        Assert.True(cameraHeight > CameraManager.Instance.m_sCurPos.Y + 1f);
        CameraManager.Instance.ChangeState("QuarterViewCamera");
        Pilot.WaitSeconds(2f);
        Golfer.ShotButtonAction(observeshot: true);
        Pilot.Step(2);
        Assert.Equal(cameraHeight, MainCamera.Transform.Position.Y, 0.1f);
    }

    /// <summary>Otherwise, a frame from too high up would flash between the call and the strike.</summary>
    [Fact]
    public void A_selected_skill_keeps_its_view_until_its_own_camera_starts()
    {
        PlaceBall(150f);
        RaiseCamera();
        Golfer.SetSkill(SKILL.BURSTBACKSPIN, observeshot: true);
        Golfer.Cinema.m_eCinemaImpactCameraSet = IMPACTCAMERASET.NORMAL_D03;
        Swing();
        Pilot.WaitUntil("the skill is called", static () => Golfer.PlayerState == PLAYERSTATE.PS_SKILLCAST);
        while (!CameraDirection.Instance!.IsPresetShown)
        {
            Pilot.Step();
            Assert.Equal(CameraManager.Instance.m_sCurPos, MainCamera.Transform.Position);
        }
    }

    /// <summary>Otherwise, it would be above the picture, or below it where a bank behind the ball has lifted the camera.</summary>
    [Theory]
    [InlineData(30f, false)]
    [InlineData(80f, true)]
    public void The_ring_awaiting_a_steep_shot_is_visible(float distance, bool isCameraRaised)
    {
        PlaceBall(distance);
        if (isCameraRaised) RaiseCamera();
        Golfer.SetSkill(SKILL.HIGHSHOT, observeshot: true);
        Golfer.SetSkill(SKILL.WORMHOLE, observeshot: true);
        Swing();
        Pilot.WaitUntil("the ring appears", static () => Golfer.PlayerState == PLAYERSTATE.PS_OBJECTAPPEAR);
        Pilot.WaitSeconds(1.7f);
        Assert.Equal(PLAYERSTATE.PS_OBJECTAPPEAR, Golfer.PlayerState);
        Assert.Equal(CameraManager.Instance.m_sCurPos, MainCamera.Transform.Position);
        Assert.InRange(MainCamera.WorldToViewport(CPhysics.Instance.m_sWormHoleInPosition).Y, 0.15f, 0.85f);
    }

    /// <summary>The course behind the score card must not freeze.</summary>
    [Fact]
    public void The_camera_pans_slowly_while_a_result_is_read()
    {
        Golfer.SetState(PLAYERSTATE.PS_HOLEOUT);
        CameraManager.Instance.SetFOV(20f); // as after following a last putt
        ((SceneMainGame)CSceneMgr.Instance.CurrentScene!).ShowRoundResult();
        Pilot.WaitSeconds(1f);
        Assert.Equal(CameraDirection.CameraFOV, CameraManager.Instance.MainCamera!.FieldOfView);
        Vector3 viewDirection = CameraManager.Instance.m_sCurLookVector;
        Pilot.WaitSeconds(4f);
        Assert.InRange(Turn.Angle(viewDirection, CameraManager.Instance.m_sCurLookVector), 2f, 5f);
    }
}
