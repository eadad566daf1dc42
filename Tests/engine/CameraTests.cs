using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class CameraTests : WorldTest
{
    static Camera Make(bool orthographic)
    {
        Screen.Report(1138, 640);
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
        Camera camera = Make(orthographic);
        Vector3 ahead = camera.Transform.Point(new Vector3(1f, 0.5f, 6f));

        Vector3 screen = camera.WorldToScreen(ahead);

        Assert.Equal(6f, screen.Z, 1e-3f);
        Assert.True(screen.X > 1138 * 0.75f, "to the right of the half picture's middle");
        Assert.True(screen.Y < 320f, "above the middle");
        AssertNear(ahead, camera.ScreenToWorld(screen), 1e-3f);
        Ray ray = camera.Ray(new Vector2(screen.X, screen.Y));
        Assert.Equal(0f, Vector3.Cross(ahead - ray.Origin, ray.Direction).Length(), 1e-3f);
    }

    [Fact]
    public void Cameras_are_drawn_in_order_of_depth()
    {
        Camera late = Make(false);
        Camera early = Make(false);
        late.Depth = 5;
        early.Depth = -1;
        Assert.Equal([early, late], Camera.All);
        early.Depth = 9;
        Assert.Equal([late, early], Camera.All);
        late.Object.Active = false;
        Assert.Equal([early], Camera.All);
    }

    /// <summary>Two frames can share a small picture, but nothing that is gone may stay visible.</summary>
    [Fact]
    public void A_small_picture_is_reused_for_one_frame_at_most()
    {
        Camera camera = Make(true);
        (camera.IsSmall, camera.Target) = (true, new RenderTexture("Small", 180, 180));
        RenderScale.OfScreen.Chosen = 0.5f;
        Assert.Equal([false, true, false, true], [Kept(), Kept(), Kept(), Kept()]);

        Assert.False(Kept());
        camera.Target.Resize(90, 90);
        Assert.False(Kept());
        camera.Object.Active = false;
        camera.Object.Active = true;
        Assert.False(Kept());
        Loop.Step(0.01f);
        Assert.False(Kept(), "the frame between wasn't drawn");
        RenderScale.OfScreen.Chosen = 1f;
        Assert.False(Kept(), "the machine is quick");
        RenderScale.OfScreen.Chosen = null;

        bool Kept()
        {
            Loop.Step(0.01f);
            return camera.TryReusePicture();
        }
    }

    [Fact]
    public void Only_objects_whose_shadow_is_visible_are_drawn_for_it()
    {
        Camera camera = Make(false);
        camera.Transform.Euler = new Vector3(20f, 0f, 0f);
        var picture = new View();
        picture.Look(camera, 640);
        var sun = new View();
        Vector3 toSun = Vector3.Normalize(new Vector3(0f, 1f, -1f));
        sun.LookFromSun(picture, toSun, camera.Transform.Position, 50f, 1024, ~0);

        var inPicture = new Vector3(3f, 0f, 5f);
        Assert.True(sun.Sees(new Sphere(inPicture, 0.1f)));
        Assert.True(sun.Sees(new Sphere(inPicture + toSun * 30f, 0.1f)), "its shadow falls into the picture from behind the eye");
        Assert.False(sun.Sees(new Sphere(inPicture - Vector3.UnitZ * 20f, 0.1f)), "its shadow falls behind the eye");
        Assert.False(sun.Sees(new Sphere(inPicture + Vector3.UnitX * 20f, 0.1f)), "its shadow falls beside the picture");
    }

    [Fact]
    public void Every_visible_limb_of_a_body_beside_the_camera_counts()
    {
        Camera camera = Make(false);
        (camera.Transform.Position, camera.Transform.Euler, camera.FieldOfView) = (Vector3.Zero, Vector3.Zero, 60f);
        var view = new View();
        view.Look(camera, 640);
        var body = new Mesh("body", [At(0f, 0f), At(0f, 1.6f), At(0.7f, 1.2f)], [0, 1, 2])
        {
            BindPoses = [Matrix4x4.Identity, Matrix4x4.Identity],
            Skin = [new VertexSkin { Weight0 = 255 }, new VertexSkin { Weight0 = 255 }, new VertexSkin { Bone0 = 1, Weight0 = 255 }],
        };
        Matrix4x4 beside = Matrix4x4.CreateTranslation(-1.65f, -1f, 1f), reaching = Matrix4x4.CreateTranslation(-0.7f, -1.2f, 1f);

        Assert.True(view.Sees(body.Bounds.Transformed(beside)), "one ball around all of it reaches into the picture");
        Assert.False(body.SkinBounds.IsSeen(view, [beside, beside]));
        Assert.True(body.SkinBounds.IsSeen(view, [beside, reaching]));

        static Vertex At(float x, float y) => new(new Vector3(x, y, 0f), Vector3.UnitZ);
    }
}
