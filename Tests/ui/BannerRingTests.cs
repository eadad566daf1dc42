using System.Numerics;
using Engine;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The lobby's banners, arranged as in the lobby.</summary>
public sealed class BannerRingTests : WidgetTest
{
    UIInfiniteBanner Open(int count)
    {
        UIInfiniteBanner ring =
            ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_MainMenu")!.Create(MainCanvas)
            .GetInChildren<UIInfiniteBanner>(includeHidden: true)!;
        ring.Show([.. Enumerable.Range(0, count).Select(static _ => new BannerData())]);
        foreach ((int page, UIInfiniteBannerItem banner) in ring.Object.GetAllInChildren<UIInfiniteBannerItem>(includeHidden: true).Index())
            banner.Object.Name = $"{page}";
        Run(0.2f);
        return ring;
    }

    static SceneObject GetDots(UIInfiniteBanner ring) =>
        ring.Object.GetInChildren<UIPageDots>(includeHidden: true)!.m_Dot.Transform.Parent!.Object;

    [Fact]
    public void Each_dot_leads_to_its_banner()
    {
        UIInfiniteBanner ring = Open(3);
        foreach (int page in new[] { 2, 0, 1 })
        {
            Vector2 dot = UISpace.GetCenterPixel((UIRect)GetDots(ring).Transform.Child(page));
            Tap(dot.X, dot.Y);
            Run(1f);
            Assert.Equal((page, $"{page}"), (ring.CurIndex, ring.Object.GetAllInChildren<UIInfiniteBannerItem>().Single().Object.Name));
        }
    }

    [Fact]
    public void Dots_stay_still_while_a_guide_locks_everything()
    {
        UIInfiniteBanner ring = Open(3);
        Vector2 dot = UISpace.GetCenterPixel((UIRect)GetDots(ring).Transform.Child(2));
        foreach ((bool isLocked, int page) in new[] { (true, 0), (false, 2) })
        {
            UIManager.Instance!.AllBlockInteractableQ4Button(isLocked);
            Tap(dot.X, dot.Y);
            Run(1f);
            Assert.Equal(page, ring.CurIndex);
        }
    }

    /// <summary>As when an offer has ended while the player was elsewhere.</summary>
    [Fact]
    public void Expired_banners_do_not_return()
    {
        UIInfiniteBanner ring = Open(3);
        ring.Show([new BannerData()]);
        Run(11f);
        Assert.Equal((0, 0), (ring.CurIndex, ring.MaxIndex));
        Assert.Single(ring.Object.GetAllInChildren<UIInfiniteBannerItem>());
    }

    [Fact]
    public void A_banner_without_text_shows_no_text_of_another()
    {
        UIInfiniteBanner ring = Open(1);
        ring.Show([new BannerData { title = "MENU_MISSIONS", desc = "MENU_MISSIONS" }]);
        ring.Show([new BannerData { title = "MENU_MISSIONS", desc = "MENU_MISSIONS" }, new BannerData()]);
        Assert.Equal([true, false], ring.Object.GetAllInChildren<UIInfiniteBannerItem>(includeHidden: true)
            .Select(static banner => banner.m_Title.Object.Active));
    }

    [Theory]
    [InlineData(-60f, 0)]
    [InlineData(-185f, 1)]
    [InlineData(185f, 2)]
    public void A_banner_that_is_pushed_far_enough_makes_room_for_its_neighbour(float distance, int expectedPage)
    {
        UIInfiniteBanner ring = Open(3);
        Vector2 center = UISpace.GetCenterPixel(ring.Rect), from = center with { X = center.X - distance / 2f };
        Drag(from, from + new Vector2(distance, 0f));
        Run(1f);
        Assert.Equal(expectedPage, ring.CurIndex);
    }

    [Fact]
    public void The_first_banner_returns_from_the_left_by_itself_after_a_pause()
    {
        UIInfiniteBanner ring = Open(3);
        ring.TurnTo(2);
        Run(5.2f);
        Assert.InRange(ring.Object.GetAllInChildren<UIInfiniteBannerItem>()
            .Single(static banner => banner.Object.Name == "0").Rect.AnchoredPosition.X, -255f, -1f);
        Run(0.2f);
        Assert.Equal(0, ring.CurIndex);
        ring.TurnTo(1);
        Run(1f);
        Loop.Pause(true);
        Loop.Pause(false);
        Assert.Equal(0, ring.CurIndex);
    }

    /// <summary>The strip of dots is wide enough for many banners.</summary>
    [Fact]
    public void A_touch_beside_the_dots_is_for_the_banner()
    {
        UIInfiniteBanner ring = Open(2);
        UIRect dotStrip = ring.Object.GetInChildren<UIPageDots>(includeHidden: true)!.Rect;
        Vector2 lastDot = UISpace.GetCenterPixel((UIRect)GetDots(ring).Transform.Child(1));
        Assert.Equal(dotStrip.Object, Pointers.FindTarget(lastDot));
        Assert.NotEqual(dotStrip.Object, Pointers.FindTarget(lastDot + new Vector2(40f, 0f)));
    }
}
