using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class CameraTests : WorldTest
{
    static Camera CreateCamera(bool orthographic)
    {
        Screen.SetSize(1138, 640);
        Camera camera = new SceneObject("Camera").Add<Camera>();
        (camera.Orthographic, camera.Viewport) = (orthographic, new Area(0.5f, 0f, 0.5f, 1f));
        camera.Transform.Position = new Vector3(3f, 2f, -5f);
        camera.Transform.Euler = new Vector3(10f, 30f, 0f);
        return camera;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Screen_and_world_points_agree(bool orthographic)
    {
        Camera camera = CreateCamera(orthographic);
        Vector3 worldPoint = camera.Transform.ToWorldPoint(new Vector3(1f, 0.5f, 6f));

        Vector3 screenPoint = camera.WorldToScreen(worldPoint);

        Assert.Equal(6f, screenPoint.Z, 1e-3f);
        Assert.True(screenPoint.X > 1138 * 0.75f, "to the right of the half picture's middle");
        Assert.True(screenPoint.Y < 320f, "above the middle");
        AssertNear(worldPoint, camera.ScreenToWorld(screenPoint), 1e-3f);
        Ray ray = camera.GetRay(new Vector2(screenPoint.X, screenPoint.Y));
        Assert.Equal(0f, Vector3.Cross(worldPoint - ray.Origin, ray.Direction).Length(), 1e-3f);
    }

    [Fact]
    public void Cameras_are_drawn_in_order_of_depth()
    {
        Camera last = CreateCamera(false);
        Camera first = CreateCamera(false);
        last.Depth = 5;
        first.Depth = -1;
        Assert.Equal([first, last], Camera.All);
        first.Depth = 9;
        Assert.Equal([last, first], Camera.All);
        last.Object.Active = false;
        Assert.Equal([first], Camera.All);
    }

    /// <summary>Two frames can share a small picture, but nothing that is gone may stay visible.</summary>
    [Fact]
    public void A_small_picture_is_reused_for_one_frame_at_most()
    {
        Camera camera = CreateCamera(true);
        (camera.IsSmall, camera.Target) = (true, new RenderTexture("Small", 180, 180));
        RenderScale.OfScreen.ChosenScale = 0.5f;
        Assert.Equal([false, true, false, true], [ReusesPicture(), ReusesPicture(), ReusesPicture(), ReusesPicture()]);

        Assert.False(ReusesPicture());
        camera.Target.Resize(90, 90);
        Assert.False(ReusesPicture());
        camera.Object.Active = false;
        camera.Object.Active = true;
        Assert.False(ReusesPicture());
        Loop.Step(0.01f);
        Assert.False(ReusesPicture(), "the frame between wasn't drawn");
        RenderScale.OfScreen.ChosenScale = 1f;
        Assert.False(ReusesPicture(), "the machine is quick");
        RenderScale.OfScreen.ChosenScale = null;

        bool ReusesPicture()
        {
            Loop.Step(0.01f);
            return camera.TryReusePicture();
        }
    }

    [Fact]
    public void Only_objects_whose_shadow_is_visible_are_drawn_for_it()
    {
        Camera camera = CreateCamera(false);
        camera.Transform.Euler = new Vector3(20f, 0f, 0f);
        var cameraView = new View();
        cameraView.LookThrough(camera, 640);
        var sunView = new View();
        Vector3 toSun = Vector3.Normalize(new Vector3(0f, 1f, -1f));
        sunView.LookFromSun(cameraView, toSun, camera.Transform.Position, 50f, 1024, ~0);

        var visiblePoint = new Vector3(3f, 0f, 5f);
        Assert.True(sunView.Sees(new Sphere(visiblePoint, 0.1f)));
        Assert.True(sunView.Sees(new Sphere(visiblePoint + toSun * 30f, 0.1f)), "its shadow falls into the picture from behind the eye");
        Assert.False(sunView.Sees(new Sphere(visiblePoint - Vector3.UnitZ * 20f, 0.1f)), "its shadow falls behind the eye");
        Assert.False(sunView.Sees(new Sphere(visiblePoint + Vector3.UnitX * 20f, 0.1f)), "its shadow falls beside the picture");
    }

    [Fact]
    public void Every_visible_limb_of_a_body_beside_the_camera_counts()
    {
        Camera camera = CreateCamera(false);
        (camera.Transform.Position, camera.Transform.Euler, camera.FieldOfView) = (Vector3.Zero, Vector3.Zero, 60f);
        var view = new View();
        view.LookThrough(camera, 640);
        var body = new Mesh("body", [CreateVertex(0f, 0f), CreateVertex(0f, 1.6f), CreateVertex(0.7f, 1.2f)], [0, 1, 2])
        {
            BindPoses = [Matrix4x4.Identity, Matrix4x4.Identity],
            Skin = [new VertexSkin { Weight0 = 255 }, new VertexSkin { Weight0 = 255 }, new VertexSkin { Bone0 = 1, Weight0 = 255 }],
        };
        Matrix4x4 outsidePose = Matrix4x4.CreateTranslation(-1.65f, -1f, 1f), insidePose = Matrix4x4.CreateTranslation(-0.7f, -1.2f, 1f);

        Assert.True(view.Sees(body.Bounds.Transformed(outsidePose)), "one ball around all of it reaches into the picture");
        Assert.False(body.SkinBounds.IsVisible(view, [outsidePose, outsidePose]));
        Assert.True(body.SkinBounds.IsVisible(view, [outsidePose, insidePose]));

        static Vertex CreateVertex(float x, float y) => new(new Vector3(x, y, 0f), Vector3.UnitZ);
    }
}
