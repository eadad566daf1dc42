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

        Rotation[] lent = [.. Enumerable.Range(0, 3).Select(_ => pool.Pop<Rotation>()!)];
        Assert.Equal(3, lent.Distinct().Count());
        Assert.All(lent, copy => Assert.True(copy.Object.ActiveInScene));
        Assert.Null(pool.Pop<Camera>());

        lent[0].Object.Destroy();
        pool.Restore();
        Assert.False(lent[1].Object.Active);
        Rotation[] again = [.. Enumerable.Range(0, 3).Select(_ => pool.Pop<Rotation>()!)];
        Assert.Equal(3, again.Distinct().Count());
        Assert.All(again, copy => Assert.True(copy.Object.ActiveInScene));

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
            Screen.Report(2400, 1080);
            RenderTexture whole = RenderTextureManager.Instance.FullScreenRenderTexture;
            RenderTexture half = RenderTextureManager.Instance.CreateForScreenBase("half", sizeShiftValue: 1);
            RenderTexture own = RenderTextureManager.Instance.CreateForFixedBase("own", 512, 512);
            Assert.Same(own, RenderTextureManager.Instance.CreateForFixedBase("own", 64, 64));

            ResolutionManager.SwitchResolution(1);
            Assert.Equal((1800, 810), (whole.Width, whole.Height));
            ResolutionManager.SwitchResolution(5);
            Assert.Equal((1200, 540), (whole.Width, whole.Height));
            Assert.Equal(2, GameOptionManager.Instance.ResolutionLevel);

            Screen.Report(1200, 800);
            Assert.Equal((300, 200), (half.Width, half.Height));
            Assert.Equal(512, own.Width);
        }
        finally
        {
            ResolutionManager.SwitchResolution(0);
            Screen.Report(width, height);
        }
    }

    [Fact]
    public void A_film_takes_the_shape_of_each_picture_showing_it()
    {
        foreach (Vector2 size in (Vector2[])[new(340f, 500f), new(280f, 462f)])
        {
            TextureImage picture = SceneObject.CreateWithRect("picture").Add<TextureImage>();
            picture.Rect.Resize(size);
            Camera eye = new SceneObject("eye").Add<Camera>();
            ObjectPreview.Show(eye, picture, "golfer", pixelsAUnit: 2f);
            Assert.Equal(size.X / size.Y, eye.Aspect, 0.01f);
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
