using System.Numerics;
using Engine;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Tests;

public sealed class MapViewTests : GolferTest
{
    /// <summary>
    /// A player who leaves the map in the middle of a drag must find it in order the next time: another club shows its own reach.
    /// </summary>
    [Fact]
    public void An_interrupted_drag_does_not_hold_the_map()
    {
        CameraManager cameraManager = CameraManager.Instance;
        cameraManager.ChangeState("QuarterViewCamera");
        Pilot.Step();
        UIManager.Instance!.TouchOnDragCallback!(new Vector2(0f, 3f));
        cameraManager.ChangeState("FixedCamera");
        cameraManager.ChangeState("QuarterViewCamera");
        Pilot.WaitSeconds(2f);
        Golfer.SetClub(eCLUB_TYPE.CT_SW);
        Pilot.WaitSeconds(3f);
        float firstDistance = Vector3.Distance(cameraManager.m_sCurPos, Target.AimPosition);
        cameraManager.ChangeState("FixedCamera");
        cameraManager.ChangeState("QuarterViewCamera");
        Pilot.WaitSeconds(3f);
        Assert.InRange(firstDistance / Vector3.Distance(cameraManager.m_sCurPos, Target.AimPosition), 0.8f, 1.2f);
    }

    /// <summary>The aim must stay visible while the player turns it with the arrow keys, and watchers must see it, too.</summary>
    [Fact]
    public void The_map_and_the_others_follow_an_aim_turned_by_keys()
    {
        CameraManager cameraManager = CameraManager.Instance;
        cameraManager.ChangeState("QuarterViewCamera");
        Pilot.WaitSeconds(3f);
        Vector3 before = Target.AimPosition;
        IInputDevice previousDevice = Input.Device!;
        Input.Device = new HeldKey(Key.Right);
        Pilot.WaitSeconds(2f);
        Input.Device = previousDevice;
        Pilot.Step(2);
        Assert.InRange(cameraManager.MainCamera!.WorldToViewport(Target.AimPosition).X, 0.3f, 0.7f);
        Assert.True(Vector3.Distance(before, Target.AimPosition) > 20f);
        Assert.Equal((PLAYERACTION.QUARTERVIEWMOVE, Target.AimPosition), GetLastSentAim());
    }

    /// <summary>A fifth of a degree, even if the key is released before a slow machine looks.</summary>
    [Fact]
    public void A_tap_on_a_key_turns_the_aim_a_little()
    {
        Vector3 ball = Golfer.GetBallPos(), before = Target.AimPosition;
        Input.Device = new TappedRightKey();
        Loop.Step(0.3f);
        Assert.InRange(Turn.Angle((before - ball) with { Y = 0f }, (Target.AimPosition - ball) with { Y = 0f }), 0.1f, 0.3f);
    }

    sealed class TappedRightKey : IInputDevice
    {
        public void Poll(InputState state) => state.Pressed.Add(Key.Right);
    }

    /// <summary>Otherwise, a watcher would see the golfer swing in another direction.</summary>
    [Fact]
    public void The_others_receive_an_aim_still_held_when_the_swing_begins()
    {
        UIManager.Instance!.TouchOnDragCallback!(new Vector2(60f, 0f));
        Vector3 aim = Target.AimPosition;
        Golfer.ShotButtonAction();
        Assert.Equal((PLAYERACTION.GAUGESTART, (PLAYERACTION.FIXEDVIEWMOVE, aim)), (GetLastSentAim().Kind, GetLastSentAim(stepsBack: 1)));
    }

    /// <summary>A watcher sees where the new club reaches, and the watcher's game finds the same club for it.</summary>
    [Theory]
    [InlineData("FixedCamera", PLAYERACTION.FIXEDVIEWMOVE)]
    [InlineData("QuarterViewCamera", PLAYERACTION.QUARTERVIEWMOVE)]
    public void The_others_receive_a_change_of_club(string view, PLAYERACTION kind)
    {
        CameraManager.Instance.ChangeState(view);
        Pilot.WaitSeconds(1f);
        UIClubInfo clubs = UIWindowManager.Instance!.InGame!.GetGameUI<UIClubInfo>()!;
        for (eCLUB_TYPE clubBefore = eCLUB_TYPE.CT_MAX; Golfer.m_eClubType != clubBefore;)
        {
            clubBefore = Golfer.m_eClubType;
            clubs.ClubRightButtonAction();
            (PLAYERACTION sentKind, Vector3 sentAim) = GetLastSentAim();
            Assert.Equal((kind, Target.AimPosition, Golfer.m_eClubType), (sentKind, sentAim, Golfer.ChooseProperClub(sentAim)));
        }
    }

    /// <summary>A player who joins later is only told the last aim.</summary>
    [Theory]
    [InlineData("FixedCamera")]
    [InlineData("QuarterViewCamera")]
    public void The_others_receive_the_distance_gained_by_a_higher_tee(string view)
    {
        CameraManager.Instance.ChangeState(view);
        Pilot.WaitSeconds(2f);
        CameraManager.Instance.CurrentCam!.SendAim();
        Vector3 before = GetLastSentAim().Aim;
        UIWindowManager.Instance!.InGame!.GetGameUI<UISpendItem>()!.UseSpendItem(ItemManager.Instance.GetSpendItem(eSPEND_TYPE.TEE)!);
        Assert.Equal(Target.AimPosition, GetLastSentAim().Aim);
        Assert.True(Vector3.Distance(before, Target.AimPosition) > 5f);
    }

    /// <summary>
    /// Near the green, a shaped shot with a long club puts the aim farther away than the player wants it. Watchers must see it return with
    /// the wedge.
    /// </summary>
    [Theory]
    [InlineData("FixedCamera")]
    [InlineData("QuarterViewCamera")]
    public void The_others_receive_a_shaped_shots_target(string view)
    {
        PlaceBall(25f);
        Golfer.SetSkill(SKILL.DRAWSHOT, observeshot: true);
        Assert.True(GetDistanceFromBall(Target.AimPosition) > 30f);
        CameraManager.Instance.ChangeState(view);
        CameraManager.Instance.CurrentCam!.SendAim();
        Assert.Equal(25f, GetDistanceFromBall(GetLastSentAim().Aim), 0.1f);

        static float GetDistanceFromBall(Vector3 aim) => CUtil.GetDistXZ(Golfer.m_sBallSourcePosition, aim);
    }

    /// <summary>A modified game may send a map that no fingers could reach. Its watchers must still see the course.</summary>
    [Theory]
    [InlineData(1e30f, 0f)]
    [InlineData(0f, 0f)]
    [InlineData(-1e30f, 0f)]
    [InlineData(100f, 1e30f)]
    public void No_other_device_moves_the_camera_off_the_course(float distance, float sidewaysOffset)
    {
        CameraManager cameraManager = CameraManager.Instance;
        cameraManager.FollowAction(new CPlayerAction
        {
            m_eAction = PLAYERACTION.TOPVIEWMOVE, m_sVector = Cup, m_fFloat = distance,
            m_fFloat2 = sidewaysOffset, m_fFloat3 = sidewaysOffset
        });
        Pilot.WaitSeconds(2f);
        Assert.InRange(cameraManager.m_sCurPos.Y - Target.AimPosition.Y, 2f, 1000f);
        Assert.InRange(Vector3.Distance(cameraManager.m_sCurPos, Target.AimPosition), 2f, 2500f);
    }

    /// <summary>A tornado moves the map to the cup, and the aim of a tee shot may be far outside of the picture there.</summary>
    [Fact]
    public void Cancelling_a_skill_that_waits_at_the_cup_shows_the_aim_again()
    {
        Golfer.SetSkill(SKILL.TORNADO, observeshot: false);
        Pilot.WaitSeconds(3f);
        Camera camera = CameraManager.Instance.MainCamera!;
        Assert.InRange(camera.WorldToViewport(Cup).Y, 0.3f, 0.7f);
        Golfer.CancelSkill(SKILL.TORNADO);
        Pilot.WaitSeconds(3f);
        Assert.InRange(camera.WorldToViewport(Target.AimPosition).Y, 0.3f, 0.7f);
    }

    /// <summary>
    /// Otherwise, the aim from the tee would be outside of the map of the cup, and a finger would move it unseen, or not at all.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_aim_stays_visible_while_a_tornado_waits_at_the_cup(bool usesKey)
    {
        Golfer.SetSkill(SKILL.TORNADO, observeshot: false);
        Pilot.WaitSeconds(3f);
        Vector3 before = Target.AimPosition;
        Assert.False(IsAimVisible());
        if (usesKey) CameraManager.Instance.CurrentCam!.TurnAim(1f);
        else UIManager.Instance!.TouchOnDragCallback!(new Vector2(12f, 0f));
        Pilot.Step();
        Assert.True(IsAimVisible());
        Assert.InRange(Vector3.Distance(before, Target.AimPosition), 0.5f, 20f);

        static bool IsAimVisible() =>
            MainCamera.WorldToViewport(Target.AimPosition) is { X: > 0.3f and < 0.7f, Y: > 0.3f and < 0.7f, Z: > 0f };
    }

    /// <summary>A player who reads a green must see the whole way of the putt.</summary>
    [Theory]
    [InlineData(4f)]
    [InlineData(9f)]
    [InlineData(13f)]
    public void A_putts_map_shows_ball_and_cup(float distance)
    {
        PlaceBall(distance);
        Assert.True(Golfer.IsPutting());
        CameraManager.Instance.ChangeState("QuarterViewCamera");
        Pilot.WaitSeconds(3f);
        Camera camera = CameraManager.Instance.MainCamera!;
        Assert.All([Golfer.GetBallPos(), Cup], point => Assert.InRange(camera.WorldToViewport(point).Y, 0.04f, 0.96f));
    }

    /// <summary>A watcher may already have opened the map when the putting player opens it.</summary>
    [Fact]
    public void A_putts_map_always_shows_it_from_above()
    {
        PlaceBall(9f);
        CameraManager cameraManager = CameraManager.Instance;
        for (int i = 0; i < 2; i++) cameraManager.FollowAction(new CPlayerAction { m_eAction = PLAYERACTION.QUARTERVIEW });
        Assert.True(cameraManager.IsTopViewCam);
    }

    /// <summary>The map marks the cup by itself, and a ring around it would cover the marks there.</summary>
    [Fact]
    public void The_ring_around_a_putts_cup_shows_only_from_behind_the_ball()
    {
        PlaceBall(9f);
        HoleCup cup = Scenes.FindAll<HoleCup>().First();
        Assert.True(cup.Cursor.Active);
        CameraManager.Instance.ChangeState("QuarterViewCamera");
        Assert.False(cup.Cursor.Active);
        CameraManager.Instance.ChangeState("FixedCamera");
        Assert.True(cup.Cursor.Active);
        CameraManager.Instance.ChangeState("QuarterViewCamera");
        Golfer.SetState(PLAYERSTATE.PS_TIMEOVER);
        CameraManager.Instance.ChangeState("FixedCamera");
        Assert.False(cup.Cursor.Active);
    }

    /// <summary>From high above, a cup is only a dot, and lights that are hardly larger wouldn't help to find it.</summary>
    [Theory]
    [InlineData(3f)]
    [InlineData(14f)]
    public void The_lights_around_the_cup_are_seen_from_any_height(float distance)
    {
        PlaceBall(distance);
        CameraManager.Instance.ChangeState("QuarterViewCamera");
        Pilot.WaitSeconds(3f);
        ParticleSystem lights = CEffectManager.Instance!.Transform.FindDescendant("hole_position")!.Object
            .GetAllInChildren<ParticleSystem>()[0];
        Assert.InRange(lights.Count, 5, 20);
        Camera camera = CameraManager.Instance.MainCamera!;
        Vector3 light = lights.Transform.ToWorldPoint(Vector3.UnitX * lights.StartSize) - lights.Transform.Position;
        float width = MathF.Abs(camera.WorldToViewport(Cup + light).X - camera.WorldToViewport(Cup).X) * Screen.Size.X;
        Assert.InRange(width, 15f, 50f);
    }

    /// <summary>If they were as bold as from far above, they would hide the ground that the player wants to see.</summary>
    [Fact]
    public void The_rings_around_the_aim_get_thinner_as_the_map_zooms_in()
    {
        PlaceBall(110f);
        CameraManager.Instance.ChangeState("QuarterViewCamera");
        Pilot.WaitSeconds(2f);
        float widthBefore = GetRingWidth();
        for (int i = 0; i < 40; i++)
        {
            UIManager.Instance!.TouchOnPinchCallback!(60f);
            Pilot.Step();
        }
        Assert.InRange(GetRingWidth() / widthBefore, 0.05f, 0.5f);

        static float GetRingWidth()
        {
            Vertex[] ring = Target.Instance!.Transform.Find("PerfectRing")!.Object.Get<MeshRenderer>()!.Mesh!.Vertices;
            return Vector3.Distance(ring[0].Position, ring[1].Position);
        }
    }

    /// <summary>Lines thinner than a pixel break up into dashes.</summary>
    [Fact]
    public void The_greens_grid_has_visible_lines_for_the_golfer_too()
    {
        PlaceBall(24f);
        Pilot.WaitSeconds(1f);
        Vertex[] lines = CPuttingGridLine.Instance!.Object.Get<MeshRenderer>()!.Mesh!.Vertices;
        Camera camera = CameraManager.Instance.MainCamera!;
        float lineWidth = MathF.Abs(camera.WorldToViewport(lines[0].Position).Y - camera.WorldToViewport(lines[1].Position)
            .Y) * Screen.Size.Y;
        Assert.InRange(lineWidth, 0.8f, 3f);
    }

    /// <summary>A player who has used chalk reads the green from there, too.</summary>
    [Fact]
    public void A_putts_line_is_visible_from_above_too()
    {
        PlaceBall(12f);
        CameraManager.Instance.ChangeState("QuarterViewCamera");
        Pilot.WaitSeconds(2f);
        Vertex[] line = CSimBall.Instance!.Object.Get<MeshRenderer>()!.Mesh!.Vertices;
        Camera camera = CameraManager.Instance.MainCamera!;
        Vector3 width = camera.WorldToViewport(line[0].Position) - camera.WorldToViewport(line[1].Position);
        Assert.InRange(MathF.Abs(width.X) * Screen.Size.X, 1.2f, 4f);
    }

    static (PLAYERACTION Kind, Vector3 Aim) GetLastSentAim(int stepsBack = 0) =>
        (GetSentAction(stepsBack).m_eAction, GetSentAction(stepsBack).m_sVector);

    static CPlayerAction GetSentAction(int stepsBack)
    {
        byte[] data =
            RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.LastShotTimeline!.PlayerActionDataList[^(1
                + stepsBack)].PlayerActionData;
        var action = new CPlayerAction();
        action.ReadPacketMessage(new sGAME_NOT_GAME_CONTROL_PLAY { gameControlPlayData = data });
        return action;
    }

    /// <summary>From high above, the flag is drawn many times larger than it is.</summary>
    [Fact]
    public void A_shot_over_the_flag_has_the_same_preview_from_above_and_from_the_golfer()
    {
        const float LineSpacing = 0.08f; // metres from one line to the next: some of them pass over the pole
        PlaceBall(150f);
        Vector3 forward = BallMaths.UnitXZ(Cup - Golfer.m_sBallSourcePosition), sideways = Vector3.Cross(forward, Vector3.UnitY);
        Vector3[] landings = PredictLandings();
        CameraManager.Instance.FollowAction(new CPlayerAction { m_eAction = PLAYERACTION.TOPVIEW });
        Pilot.WaitSeconds(4f);
        Assert.Equal(landings, PredictLandings());

        Vector3[] PredictLandings() => [.. Enumerable.Range(-80, 160).Select(line =>
        {
            var forecast = new ShotForecast();
            forecast.Play(Golfer, Cup + forward * 17f + sideways * (line * LineSpacing), rollLength: 0f);
            return forecast.FirstBound;
        })];
    }
}
