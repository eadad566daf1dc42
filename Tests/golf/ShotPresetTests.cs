using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

/// <summary>What a preset camera shows of a strike, and when the view is cut to another one.</summary>
public class ShotPresetTests : GolferTest
{
    /// <summary>Selects the skill and aims at the cup. By default, it is aimed as far as the club reaches.</summary>
    static void ChooseWormHole()
    {
        Golfer.SetSkill(SKILL.WORMHOLE, observeshot: false);
        Golfer.MoveAim(Cup);
    }

    /// <summary>
    /// Otherwise, the picture would turn after the ball at once, or fly over the course with it, and change a moment later.
    /// </summary>
    [Theory]
    [InlineData(IMPACTCAMERASET.NORMAL_D03, 140f)]
    [InlineData(IMPACTCAMERASET.NORMAL_C01, 140f)]
    [InlineData(IMPACTCAMERASET.APPROACH_A04, 40f)]
    public void The_picture_changes_as_a_ball_comes_through_a_worm_hole(IMPACTCAMERASET set, float distance)
    {
        PlaceBall(distance);
        ChooseWormHole();
        Golfer.Cinema.m_eCinemaImpactCameraSet = set;
        Swing();
        Pilot.WaitUntil("the ball is in the ring",
            static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT && CPhysics.Instance.GetCurTime() > 1.2f, 30f);
        Assert.True(CameraDirection.Instance!.IsPresetShown);
        while (true)
        {
            (Vector3 cameraPosition, Vector3 viewDirection) = (MainCamera.Transform.Position, MainCamera.Transform.Forward);
            Pilot.Step();
            if (!CameraDirection.Instance.IsPresetShown) break;
            Assert.InRange(Turn.Angle(viewDirection, MainCamera.Transform.Forward), 0f, 2f);
            Assert.InRange(Vector3.Distance(cameraPosition, MainCamera.Transform.Position), 0f, 1f);
        }
        Assert.InRange(Vector3.Distance(MainCamera.Transform.Position, Golfer.GetBallPos()), 0f, 40f);
    }

    /// <summary>Otherwise, the camera would begin far behind the ring, fly through it and run at the flag.</summary>
    [Fact]
    public void The_camera_is_close_by_as_a_chip_comes_out_of_a_worm_hole()
    {
        PlaceBall(40f);
        ChooseWormHole();
        Golfer.Cinema.m_eCinemaImpactCameraSet = IMPACTCAMERASET.APPROACH_A03;
        Swing();
        CPhysics ball = CPhysics.Instance;
        Pilot.WaitUntil("the ball comes out", () => ball.m_fWormHoleOutTime > 0f && ball.GetCurTime() > ball.m_fWormHoleOutTime, 30f);
        for (; !ball.m_bReplayEnd; Pilot.Step())
            Assert.InRange(Vector3.Distance(MainCamera.Transform.Position, Golfer.GetBallPos()), 0f, 14f);
    }

    /// <summary>Otherwise, the camera would turn to the letterbox, or away, and then fly over the course to the pipe.</summary>
    [Theory]
    [InlineData(IMPACTCAMERASET.NORMAL_D03, 25f, 0.05f)]
    [InlineData(IMPACTCAMERASET.APPROACH_A04, 15f, 0.03f)]
    public void The_picture_changes_as_the_post_delivers_a_ball(IMPACTCAMERASET set, float distance, float speed)
    {
        Vector3 letterbox = StrikeIntoLetterbox(set, distance, 3f, speed);
        while (true)
        {
            Vector3 cameraPosition = MainCamera.Transform.Position;
            Pilot.Step();
            if (Vector3.Distance(Golfer.GetBallPos(), letterbox) > 60f) break;
            Assert.InRange(Vector3.Distance(cameraPosition, MainCamera.Transform.Position), 0f, 1f);
        }
        Pilot.Step(3);
        Assert.InRange(Vector3.Distance(MainCamera.Transform.Position, Golfer.GetBallPos()), 0f, 50f);
    }

    /// <summary>
    /// Otherwise, the camera that follows the ball would already look back from beyond, and whirl round as the ball flies over it.
    /// </summary>
    [Theory]
    [InlineData(40f, 12f, 0.0284f)]
    [InlineData(70f, 15f, 0.0377f)]
    public void The_camera_calmly_follows_a_ball_from_the_posts_pipe(float distance, float angle, float speed)
    {
        StrikeIntoLetterbox(IMPACTCAMERASET.NORMAL_B03, distance, angle, speed);
        Vector3 pipe = CTerrain.Instance.m_sPortalOutObject!.Transform.Position;
        Pilot.WaitUntil("the post delivers the ball", () => Vector3.Distance(Golfer.GetBallPos(), pipe) < 1f, 10f);
        while (!CPhysics.Instance.m_bReplayEnd)
        {
            Vector3 viewDirection = MainCamera.Transform.Forward, viewportPoint = MainCamera.WorldToViewport(Golfer.GetBallPos());
            Assert.InRange(viewportPoint.X, 0f, 1f);
            Assert.InRange(viewportPoint.Y, 0f, 1f);
            Pilot.Step();
            Assert.InRange(Turn.Angle(viewDirection, MainCamera.Transform.Forward), 0f, 4f);
        }
    }

    /// <summary>Strikes a ball into the letterbox, and returns its place.</summary>
    Vector3 StrikeIntoLetterbox(IMPACTCAMERASET set, float distance, float angle, float speed)
    {
        BeginRound(eCHAR_TYPE.D01, course: 1040, hole: 9);
        Pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        Vector3 letterbox = CTerrain.Instance.m_sPortalInObject!.Transform.Position;
        PlaceBall(CTerrain.Instance.GetTerrainHeightPosition(letterbox - Vector3.UnitZ * distance));
        Target.Instance!.SetPosition(letterbox);
        Pilot.WaitSeconds(1f);
        Golfer.Cinema.CinemaShot(new CinemaShot { ShotSpeed = speed, YAngle = angle, ShotCameraSet = set, GameShot = true });
        Pilot.WaitUntil("the ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT && CPhysics.Instance.GetCurTime() > 0.1f,
            10f);
        return letterbox;
    }

    /// <summary>
    /// One of these cameras first shows the golfer's face. A ball may hit a tree just after that, and a called skill leaves no time before
    /// it.
    /// </summary>
    [Theory]
    [InlineData(SKILL.COUNT)]
    [InlineData(SKILL.BUBBLESHOT)]
    public void The_picture_never_changes_twice_in_a_blink(SKILL skill)
    {
        PlaceBall(200f);
        Vector3 start = Golfer.GetBallPos();
        if (skill == SKILL.COUNT) AddWall("trees", "Object", start + BallMaths.UnitXZ(Cup - start) * 16f - Vector3.UnitY, 9f);
        else Golfer.SetSkill(skill, observeshot: false);
        Golfer.Cinema.m_eCinemaImpactCameraSet = IMPACTCAMERASET.NORMAL_D05;
        Swing();
        Pilot.WaitUntil("the camera has left the golfer", static () => CameraDirection.Instance!.IsPresetShown
            || Golfer.PlayerState == PLAYERSTATE.PS_OBJECTAPPEAR && Golfer.GetStateTime() > 0.2f, 30f);
        float lastChange = Clock.Time;
        while (Golfer.Swing.SecondsSinceStrike < 0.8f)
        {
            Vector3 cameraPosition = MainCamera.Transform.Position;
            Pilot.Step();
            if (Vector3.Distance(cameraPosition, MainCamera.Transform.Position) < 2f) continue;
            Assert.True(Clock.Time - lastChange > 0.42f, $"{Clock.Time - lastChange:0.00} s after the last change");
            lastChange = Clock.Time;
        }
        Assert.Equal(skill == SKILL.COUNT, CPhysics.Instance.IsAfterFirstObjectBound());
    }

    /// <summary>Balls fly through the rows of a field, but nobody can see through them from near the ground.</summary>
    [Theory]
    [InlineData(0.1f, true)]
    [InlineData(0.9f, false)]
    public void No_crop_row_hides_the_strike(float height, bool expectsPreset)
    {
        PlaceBall(140f);
        Vector3 start = Golfer.GetBallPos(), forward = BallMaths.UnitXZ(Cup - start), side = Vector3.Cross(forward, Vector3.UnitY) * 4f;
        Vector3 foot = start - forward * 0.8f - Vector3.UnitY * 0.1f, top = foot + Vector3.UnitY * height;
        Mesh originalMesh = ReplaceFirstObject(foot - side, top - side, top + side, foot + side);
        Golfer.Cinema.m_eCinemaImpactCameraSet = IMPACTCAMERASET.NORMAL_B03;
        Swing();
        Pilot.WaitUntil("the golfer swings", static () => Golfer.PlayerState == PLAYERSTATE.PS_REPLAYSWING, 3f);
        Landscape.Current!.Data!.Things[0] = originalMesh; // other tests use the same hole
        Assert.Equal(expectsPreset, CameraDirection.Instance!.HasPreset);
    }

    /// <summary>
    /// Otherwise, half of the balls that the castle takes would rise unseen, because its own kites would count as obstacles to the view.
    /// </summary>
    [Fact]
    public void The_castles_rise_is_seen_among_its_kites()
    {
        Vector3 ball = Golfer.GetBallPos() + Vector3.UnitY * 12f, wide = Vector3.UnitX * 30f, high = Vector3.UnitY * 30f,
            near = Vector3.UnitZ * 0.5f;
        foreach (Vector3 kite in new[] { ball - near, ball + near })
        {
            Mesh originalMesh = ReplaceFirstObject(kite - wide - high, kite - wide + high, kite + wide + high, kite + wide - high);
            var takeover = new CourseTakeover(COURSE.SKYCASTLE, 1f, new CameraAnchor(ball, Vector3.UnitX));
            ShotPreset? preset =
                ShotPreset.Find(CameraDirection.Instance!.ImpactCamera, IMPACTCAMERASET.NORMAL_B05, Golfer, takeover);
            Landscape.Current!.Data!.Things[0] = originalMesh;
            Assert.NotNull(preset);
        }
    }

    /// <summary>Otherwise, the edge of a bank or a bunker would hide the ball until it is struck.</summary>
    [Theory]
    [InlineData(0.2f, true)]
    [InlineData(0.9f, false)]
    public void No_edge_hides_the_struck_ball(float height, bool expectsPreset)
    {
        PlaceBall(140f);
        Vector3 start = Golfer.GetBallPos();
        AddWall("bank", "Default", start - BallMaths.UnitXZ(Cup - start) * 0.8f - Vector3.UnitY * 0.1f, height);
        Golfer.Cinema.m_eCinemaImpactCameraSet = IMPACTCAMERASET.NORMAL_B03;
        Swing();
        Pilot.WaitUntil("the golfer swings", static () => Golfer.PlayerState == PLAYERSTATE.PS_REPLAYSWING, 3f);
        Assert.Equal(expectsPreset, CameraDirection.Instance!.HasPreset);
    }

    /// <summary>Otherwise, blades that were low in front of the ball would shoot up before the camera when it is struck.</summary>
    [Fact]
    public void Grass_stays_low_where_the_ball_lay()
    {
        PlaceBall(140f);
        Golfer.Cinema.m_eCinemaImpactCameraSet = IMPACTCAMERASET.NORMAL_D03;
        Swing();
        Vector3? ballPoint = Landscape.Current!.Ball;
        Pilot.WaitUntil("the ball flies", static () =>
            Golfer.PlayerState == PLAYERSTATE.PS_SHOT && Vector3.Distance(Golfer.GetBallPos(), Golfer.m_sBallSourcePosition) > 10f, 5f);
        Assert.Equal(ballPoint, Landscape.Current.Ball);
        Pilot.WaitUntil("the camera leaves the golfer", static () => !CameraDirection.Instance!.IsPresetShown, 5f);
        Pilot.Step();
        Assert.Equal(Golfer.GetBallPos() - Vector3.UnitY * CConst.BALL_RADIUS, Landscape.Current.Ball);
        WaitForRest();
    }

    /// <summary>
    /// Otherwise, the ground would be cut open, and a strip of sky would appear below a putt that the camera follows from near the ground.
    /// </summary>
    [Theory]
    [InlineData(IMPACTCAMERASET.PUTT_A03)]
    [InlineData(IMPACTCAMERASET.PUTT_A07)]
    [InlineData(IMPACTCAMERASET.PUTT_A08)]
    public void The_picture_begins_above_the_ground(IMPACTCAMERASET set)
    {
        PlaceBall(6f);
        Golfer.Cinema.m_eCinemaImpactCameraSet = set;
        Swing();
        Pilot.WaitUntil("the golfer swings", static () => CameraDirection.Instance!.IsPresetShown, 10f);
        while (Golfer.PlayerState is PLAYERSTATE.PS_REPLAYSWING or PLAYERSTATE.PS_SHOT)
        {
            float halfHeight = MathF.Tan(MainCamera.FieldOfView * MathF.PI / 360f);
            Vector3 lowest = MainCamera.Transform.Position
                + MainCamera.Near * (MainCamera.Transform.Forward - halfHeight * MainCamera.Transform.Up);
            float ground = CTerrain.Instance.GetTerrainHeight(lowest);
            Assert.True(lowest.Y > ground, $"{Golfer.Swing.SecondsSinceStrike:0.00} s after the strike");
            Pilot.Step();
        }
    }

    /// <summary>The camera must change sides if a kite, a post or a ribbon hides most of the rise.</summary>
    [Fact]
    public void The_castles_rise_is_seen_from_its_open_side()
    {
        PlacedShot.AddCourseSkill(COURSE.SKYCASTLE);
        PlaceBall(105f);
        Swing();
        CPhysics ball = CPhysics.Instance;
        Pilot.WaitUntil("the castle is about to take the ball",
            () => ball.m_fCourseSkillStartTime > 0f && ball.GetCurTime() > ball.m_fCourseSkillStartTime - 0.3f, 20f);
        Vector3 riseStart = ball.m_sCourseSkillStartPos, foot = new CameraAnchor(riseStart, BallMaths.UnitXZ(Cup - riseStart))
            .ToWorldPoint(new Vector3(2f, -3f, -3.6f));
        Vector3 side = Vector3.Cross(BallMaths.UnitXZ(riseStart - foot), Vector3.UnitY) * 1.5f, high = Vector3.UnitY * 9f;
        Mesh originalMesh = ReplaceFirstObject(foot - side, foot - side + high, foot + side + high, foot + side);
        var hiddenTimes = new List<float>();
        for (float since = 0f; since < 2f; since = ball.GetCurTime() - ball.m_fCourseSkillStartTime)
        {
            if (CameraDirection.Instance!.GetImpactCameraSet() == IMPACTCAMERASET.NORMAL_B05
                && Landscape.Current!.Hides(Golfer.GetBallPos(), MainCamera.Transform.Position))
                hiddenTimes.Add(since);
            Pilot.Step();
        }
        Landscape.Current!.Data!.Things[0] = originalMesh;
        Assert.Equal(IMPACTCAMERASET.NORMAL_B05, CameraDirection.Instance!.GetImpactCameraSet());
        Assert.Empty(hiddenTimes);
    }

    /// <summary>Replaces the hole's first object with one that balls fly through, and returns the old one.</summary>
    static Mesh ReplaceFirstObject(params Vector3[] corners)
    {
        Mesh[] meshes = Landscape.Current!.Data!.Things;
        Mesh originalMesh = meshes[0];
        meshes[0] = new Mesh("row", Array.ConvertAll(corners, static corner => new Vertex(corner, Vector3.UnitY)), [0, 1, 2, 0, 2, 3]);
        return originalMesh;
    }
}
