using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class SceneToolTests : WorldTest
{
    [Fact]
    public void A_pool_reuses_its_copies_and_forgets_destroyed_ones()
    {
        var row = new SceneObject("row");
        row.Add<Rotation>();
        SimpleGameObjectPool pool = new SceneObject("list").Add<SimpleGameObjectPool>();
        (pool.targetItem, pool.initPoolSize) = (row, 2);

        Rotation[] copies = [.. Enumerable.Range(0, 3).Select(_ => pool.Pop<Rotation>()!)];
        Assert.Equal(3, copies.Distinct().Count());
        Assert.All(copies, copy => Assert.True(copy.Object.ActiveInScene));
        Assert.Null(pool.Pop<Camera>());

        copies[0].Object.Destroy();
        pool.Restore();
        Assert.False(copies[1].Object.Active);
        Rotation[] reusedCopies = [.. Enumerable.Range(0, 3).Select(_ => pool.Pop<Rotation>()!)];
        Assert.Equal(3, reusedCopies.Distinct().Count());
        Assert.All(reusedCopies, copy => Assert.True(copy.Object.ActiveInScene));

        var stranger = new SceneObject("stranger");
        pool.Push(stranger);
        Assert.True(stranger.Destroyed);
    }

    [Fact]
    public void Screen_textures_follow_its_size_and_the_players_option()
    {
        (int width, int height) = (Screen.Width, Screen.Height);
        try
        {
            Screen.SetSize(2400, 1080);
            RenderTexture fullTexture = RenderTextureManager.Instance.FullScreenRenderTexture;
            RenderTexture halfTexture = RenderTextureManager.Instance.CreateForScreenBase("half", sizeShiftValue: 1);
            RenderTexture fixedTexture = RenderTextureManager.Instance.CreateForFixedBase("own", 512, 512);
            Assert.Same(fixedTexture, RenderTextureManager.Instance.CreateForFixedBase("own", 64, 64));

            ResolutionManager.SwitchResolution(1);
            Assert.Equal((1800, 810), (fullTexture.Width, fullTexture.Height));
            ResolutionManager.SwitchResolution(5);
            Assert.Equal((1200, 540), (fullTexture.Width, fullTexture.Height));
            Assert.Equal(2, GameOptionManager.Instance.ResolutionLevel);

            Screen.SetSize(1200, 800);
            Assert.Equal((300, 200), (halfTexture.Width, halfTexture.Height));
            Assert.Equal(512, fixedTexture.Width);
        }
        finally
        {
            ResolutionManager.SwitchResolution(0);
            Screen.SetSize(width, height);
        }
    }

    [Fact]
    public void A_preview_takes_the_shape_of_each_picture_showing_it()
    {
        foreach (Vector2 size in (Vector2[])[new(340f, 500f), new(280f, 462f)])
        {
            TextureImage picture = SceneObject.CreateWithRect("picture").Add<TextureImage>();
            picture.Rect.Resize(size);
            Camera camera = new SceneObject("eye").Add<Camera>();
            ObjectPreview.Show(camera, picture, "golfer", pixelsPerUnit: 2f);
            Assert.Equal(size.X / size.Y, camera.Aspect, 0.01f);
        }
    }

    [Fact]
    public void A_holes_marks_are_written_in_order()
    {
        foreach ((string name, float x) in new[] { ("H1", 1f), ("T3", 2f), ("T1", 3.5f), ("T6", 4f) })
            new SceneObject(name).Transform.Position = new Vector3(x, 0f, -1f);
        string file = Scenes.Active.Name + ".xml";
        new SceneObject("exporter").Add<HoleInfoExporter>().Save();
        string text = File.ReadAllText(file);
        File.Delete(file);

        Assert.EndsWith("""<HoleInfo><T id="1" pos="3.5,0,-1" /><T id="3" pos="2,0,-1" /><H id="1" pos="1,0,-1" /></HoleInfo>""", text);
    }
}
