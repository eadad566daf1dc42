using System.Numerics;
using Engine;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Tests;

public class StagedSceneTests : GolferTest
{
    /// <summary>The height of the eyes above the joint of the head, in metres.</summary>
    const float EyesAboveHeadJoint = 0.2f;

    /// <summary>The edges of a scene's picture between its dark bands, as shares of the height.</summary>
    const float PictureTop = 52f / 640f, PictureBottom = 556f / 640f;

    const float MaxAspectRatio = 2.4f;

    /// <summary>
    /// The pictures follow each other, with a golfer who strikes the ball, and the round continues as if nothing had happened.
    /// </summary>
    [Theory]
    [InlineData(false, 14f)]
    [InlineData(true, 2f)]
    public void A_scene_leaves_the_round_unchanged(bool isSkipped, float minSeconds)
    {
        Vector3 tee = Golfer.GetBallPos();
        int strokes = Golfer.GetHoleShotCount();
        CinematicCameraManager scene = CinematicCameraManager.GetOrCreate();
        int endCount = 0;
        scene.Loaded += static () => CinematicManager.Instance.StartCinematic(1, 1, 1);
        scene.Ended += () => endCount++;
        CinematicManager.Instance.LoadCinematic(1, 1, 1);
        Pilot.WaitUntil("the scene has begun", () => scene.TopCamera is not null, 3f);
        Assert.False(Q4.CameraManager.Instance.MainCamera!.Running);
        float startTime = Clock.Time;
        if (isSkipped) scene.OnSkip();
        Pilot.WaitUntil("the scene is over", () => endCount > 0, 60f);
        Assert.InRange(Clock.Time - startTime, minSeconds, 30f);
        Pilot.Step();
        Assert.Equal((1, PLAYERSTATE.PS_AIM, tee, strokes), (endCount, Golfer.PlayerState, Golfer.GetBallPos(), Golfer.GetHoleShotCount()));
        Assert.Same(Q4.CameraManager.Instance.MainCamera, Q4.CameraManager.Instance.TopCamera);
        Swing();
        WaitForRest();
        Assert.Equal(strokes + 1, Golfer.GetHoleShotCount());
        Assert.Empty(Pilot.Errors);
    }

    /// <summary>As in a round. A player who leaves the scene at that moment must not see it afterwards.</summary>
    [Theory]
    [InlineData(PLAYERSTATE.PS_CINEMASWING)]
    [InlineData(PLAYERSTATE.PS_CINEMASHOT)]
    public void A_staged_swing_leaves_its_bright_arc(PLAYERSTATE moment)
    {
        CinematicCameraManager scene = CinematicCameraManager.GetOrCreate();
        scene.Loaded += static () => CinematicManager.Instance.StartCinematic(1, 1, 5);
        CinematicManager.Instance.LoadCinematic(1, 1, 5);
        MeshRenderer arc = CSwingTrail.Instance!.Object.Get<MeshRenderer>()!;
        Pilot.WaitUntil("the arc is seen", () => Golfer.PlayerState == moment && arc is { Enabled: true, Mesh.IndexCount: > 0 }, 10f);
        scene.EndAnimationDirty();
        Assert.False(arc.Enabled);
    }

    /// <summary>
    /// The trail's width must fit the scene's camera. Otherwise, it would be as wide as for the round's camera far behind on the tee, and
    /// hide the ball in its glow. That camera also jumps from place to place unseen, so no picture may fade into another.
    /// </summary>
    [Fact]
    public void A_player_who_flies_with_the_ball_sees_a_slender_trail()
    {
        CinematicCameraManager scene = CinematicCameraManager.GetOrCreate();
        scene.Loaded += static () => CinematicManager.Instance.StartCinematic(10, 1, 4);
        Pilot.WaitSeconds(1f); // the round's last picture has faded
        CinematicManager.Instance.LoadCinematic(10, 1, 4);
        Pilot.WaitUntil("the ball is struck", AssertNoFade, 10f);
        Pilot.Step();
        Camera first = scene.TopCamera!, last = first;
        for (float endTime = Clock.Time + 4f; Clock.Time < endTime; Pilot.Step())
        {
            last = scene.TopCamera!;
            float distance = Vector3.Distance(last.Transform.Position, Golfer.GetBallPos());
            Assert.InRange(Golfer.m_CBall!.Object.Get<TrailRenderer>()!.StartWidth / distance, 0.001f, 0.01f);
            AssertNoFade();
        }
        Assert.NotSame(first, last);
        scene.EndAnimationDirty();

        static bool AssertNoFade()
        {
            Assert.True(Dissolve.OldPictureOpacity <= 0f);
            return Golfer.PlayerState == PLAYERSTATE.PS_CINEMASHOT;
        }
    }

    /// <summary>Otherwise, the camera would whirl from behind the golfer over the tee before it flies with the ball.</summary>
    [Fact]
    public void A_picture_continues_from_where_the_last_one_stood()
    {
        CinematicCameraManager scene = CinematicCameraManager.GetOrCreate();
        scene.Loaded += static () => CinematicManager.Instance.StartCinematic(10, 1, 3);
        CinematicManager.Instance.LoadCinematic(10, 1, 3);
        Pilot.WaitUntil("the sky is there", () => scene.TopCamera is not null, 3f);
        Camera skyCamera = scene.TopCamera!;
        Pilot.WaitUntil("the next picture is there", () => scene.TopCamera != skyCamera, 10f);
        Assert.InRange(Vector3.Distance(scene.TopCamera!.Transform.Position, skyCamera.Transform.Position), 0f, 1f);
        scene.EndAnimationDirty();
    }

    /// <summary>
    /// The face of even the tallest golfer must be in the picture until its end, and nobody else's, however wide the window is.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    [InlineData(10)]
    public void A_portrait_shows_only_the_golfers_face(int chapter)
    {
        BeginRound(eCHAR_TYPE.D06);
        Pilot.WaitUntil("the golfer aims", static () => Golfer is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        ShowSisters();
        CinematicCameraManager scene = CinematicCameraManager.GetOrCreate();
        scene.Loaded += () => CinematicManager.Instance.StartCinematic(chapter, 1, 2);
        CinematicManager.Instance.LoadCinematic(chapter, 1, 2);
        Pilot.WaitUntil("the picture is there", () => scene.TopCamera is not null, 3f);
        Camera camera = scene.TopCamera!;
        int frames = 0;
        for (; scene.TopCamera == camera; frames++)
        {
            Vector3 eyes = camera.WorldToScreen(Golfer.GetPlayerGlassTransform()!.Position + Vector3.UnitY * EyesAboveHeadJoint);
            Assert.InRange(eyes.Y / Screen.Height, PictureTop, 0.5f);
            AssertNoCaddie(camera);
            Pilot.Step();
        }
        Assert.True(frames > 60);
        scene.EndAnimationDirty();
    }

    /// <summary>Otherwise, half of one of the caddie's sisters would be visible at the edge of wide windows.</summary>
    [Fact]
    public void The_balls_portrait_shows_no_caddie()
    {
        ShowSisters();
        CinematicCameraManager scene = CinematicCameraManager.GetOrCreate();
        scene.Loaded += static () => CinematicManager.Instance.StartCinematic(1, 1, 3);
        CinematicManager.Instance.LoadCinematic(1, 1, 3);
        Pilot.WaitUntil("the picture is there", () => scene.TopCamera is not null, 3f);
        for (int frame = 0; frame < 30; frame++)
        {
            AssertNoCaddie(scene.TopCamera!);
            Pilot.Step();
        }
        scene.EndAnimationDirty();
    }

    /// <summary>Makes the caddie's sisters appear, as when nothing happens for a while.</summary>
    void ShowSisters()
    {
        Golfer.m_CPet!.SetAimSubState(AIMSUBSTATE.SHIVER);
        Pilot.WaitSeconds(1.5f);
    }

    static void AssertNoCaddie(Camera camera)
    {
        foreach (SkinnedRenderer renderer in Golfer.m_CPet!.Object.GetAllInChildren<SkinnedRenderer>())
        {
            Vector3 screenPoint = camera.WorldToScreen(renderer.Transform.ToWorldPoint(Vector3.UnitY * 0.5f));
            bool isVisible = screenPoint.Z > 0f && screenPoint.Y < Screen.Height * PictureBottom
                && MathF.Abs(screenPoint.X - Screen.Width / 2f) < Screen.Height * MaxAspectRatio / 2f;
            Assert.False(isVisible, $"{screenPoint}");
        }
    }

    /// <summary>The gestures are those for a hole's score, but no hole has been played, and the scene has its own text.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void No_score_is_announced_in_a_portrait(int chapter)
    {
        SoundManager.Instance!.StopVoice(0f);
        CinematicCameraManager scene = CinematicCameraManager.GetOrCreate();
        scene.Loaded += () => CinematicManager.Instance.StartCinematic(chapter, 1, 2);
        CinematicManager.Instance.LoadCinematic(chapter, 1, 2);
        Pilot.WaitUntil("the picture is there", () => scene.TopCamera is not null, 3f);
        Pilot.Step(2);
        Assert.False(SoundManager.Instance.IsPlayingChannel((int)SoundManager.EnumAudioSourceIndex.voice));
        scene.EndAnimationDirty();
    }

    /// <summary>Even if the button is pressed early, the golfer of the first picture isn't cut off.</summary>
    [Fact]
    public void The_skip_button_ends_a_scene_with_its_current_picture()
    {
        CInGameDramaStarter.ExistingOrNew.StartDramaForTutorial("STORY_01_B", 0, null);
        Pilot.WaitSeconds(0.5f);
        DramaTriggerManager story = DramaTriggerManager.Instance!;
        story.StartCinematic(1, 1, 1);
        story.OnSkip();
        Pilot.WaitSeconds(3f);
        Assert.True(story.IsCinematicWaiting);
        Pilot.WaitSeconds(3f);
        Assert.False(story.IsCinematicWaiting);
    }

    /// <summary>
    /// Otherwise, the speakers would stand in front of all pictures of the last chapter's scene, and of its text, and the golfer, who
    /// doesn't take part in the talk, would be missing.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_talked_before_a_staged_scene_steps_out_of_it(bool usesSkipButton)
    {
        CInGameDramaStarter.ExistingOrNew.StartDramaForTutorial("EVENT_10", 0, null);
        DramaTriggerManager story = DramaTriggerManager.Instance!;
        int lines = 0;
        for (int frame = 0; frame < 600 && CinematicCameraManager.Instance?.TopCamera is null; frame++)
        {
            Pilot.Step();
            if (story.engine.Page is null) continue;
            lines++;
            Assert.False(Golfer.IsShow());
            if (usesSkipButton) story.OnSkip();
            else story.OnClickScreen();
        }
        Assert.True(lines > 0 && story.IsCinematicWaiting);
        Pilot.WaitSeconds(0.5f);
        Assert.Equal((0f, 0f), (story.engine.leftCharacter.image.Color.A, story.engine.rightCharacter.image.Color.A));
        Assert.True(Golfer.IsShow());
        CInGameDramaStarter.Instance!.EndDrama();
        Assert.True(Golfer.IsShow());
    }

    [Fact]
    public void A_flying_camera_keeps_its_target_in_view()
    {
        var root = new SceneObject("scene") { Active = false };
        root.Add<CutSceneRoot>().m_TargetPlayer = true;
        var holder = new SceneObject("camera");
        holder.Transform.SetParent(root.Transform);
        Camera camera = holder.Add<Camera>();
        CutSceneLookAtCamera lookAtCamera = holder.Add<CutSceneLookAtCamera>();
        (lookAtCamera.m_StartFromCenter, lookAtCamera.m_LookDamp) = (true, 0.15f);
        holder.Transform.Position = Golfer.Transform.Position + new Vector3(0f, 30f, -60f);
        root.Active = true;
        for (int frame = 0; frame < 30; frame++)
        {
            holder.Transform.Position += new Vector3(0f, -0.5f, 1f);
            Pilot.Step();
        }
        Vector3 screenPoint = camera.WorldToScreen(Golfer.Transform.Position);
        Assert.InRange(screenPoint.X / Screen.Width, 0.4f, 0.6f);
        Assert.InRange(screenPoint.Y / Screen.Height, 0.6f, 0.9f);
    }

    /// <summary>
    /// A cut-scene's cameras continue from each other. The idle one ends behind its target, and then lets the round continue once.
    /// </summary>
    [Fact]
    public void The_idle_camera_ends_behind_its_target()
    {
        var root = new SceneObject("scene") { Active = false };
        root.Add<CutSceneRoot>().m_TargetPlayer = true;
        var holder = new SceneObject("camera");
        holder.Transform.SetParent(root.Transform);
        CutSceneIdleCamera camera = holder.Add<CutSceneIdleCamera>();
        (camera.m_Offset, camera.m_SmoothTime) = (new Vector2(4f, 2f), 0.5f);
        CutSceneCamera.StartFrom(Golfer.Transform.Position + new Vector3(10f, 1f, 10f));
        root.Active = true;
        Pilot.WaitSeconds(3f);
        Vector3 forward = Target.Instance!.GetFullDistPosition() - Golfer.Transform.Position;
        Vector3 offset = holder.Transform.Position - Golfer.Transform.Position;
        Assert.InRange(CUtil.GetDistXZ(offset, default), 3.9f, 4.1f);
        Assert.True(Turn.Angle(offset with { Y = 0f }, -forward with { Y = 0f }) < 2f);
        Assert.InRange(offset.Y, 1.95f, 2.05f);
    }
}
