using Engine;

namespace Plumefrolic.Tests;

/// <summary>The gear book explains itself.</summary>
public sealed class GearBookTests : WidgetTest
{
    const float ScrollPosition = 333f;

    public GearBookTests() => DataLoadManager.Instance.LoadData();

    UI_GachaGearSetPopup Open(bool isShopMode)
    {
        Windows.ShowGachaGearSetInfo(isShopMode);
        Run(0.5f);
        return Windows.GetPopup<UI_GachaGearSetPopup>()!;
    }

    /// <summary>In the shop, the list ends earlier, so the subject of the last page is lower.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_guide_shows_what_it_describes_and_leaves_the_list_unchanged(bool isShopMode)
    {
        UI_GachaGearSetPopup book = Open(isShopMode);
        UI_GachaGearSetTip guide = book.gachaGearSetTip;
        book.m_scroll.ScrollPosition = ScrollPosition;
        book.m_scroll.Scroll.Speed = new(0f, 2000f); // the list is still moving fast
        book.OnClickGuide();
        for (int page = 0; page < guide.MaxIndex; page++)
        {
            Run(0.2f);
            Assert.Equal((page, 0f), (guide.CurIndex, book.m_scroll.ScrollPosition));
            Tap(book.Object, "NextTip");
        }
        Run(0.2f);
        UI_GachaGearSetSlot first = book.m_scroll.Object.GetAllInChildren<UI_GachaGearSetSlot>()
            .Where(static row => row.m_setDefaultStat is null).MinBy(static row => row.Index)!;
        Assert.Equal(GetTop(first.Rect), GetTop(guide.m_Page[^1]), 0.5f);

        Tap(book.Object, "LastTipRead");
        Run(0.2f);
        Assert.Equal((false, ScrollPosition), (guide.Object.Active, book.m_scroll.ScrollPosition));
    }

    static float GetTop(UIRect rect) => rect.ToWorldPoint(new(0f, rect.Bounds.Top, 0f)).Y;

    /// <summary>The click hits the middle of the row, to which the last dot is closest.</summary>
    [Fact]
    public void A_dot_leads_to_its_page_and_back()
    {
        UI_GachaGearSetPopup book = Open(isShopMode: false);
        book.OnClickGuide();
        Run(0.2f);
        Tap(book.Object, "TipDots");
        Assert.Equal(book.gachaGearSetTip.MaxIndex, book.gachaGearSetTip.CurIndex);
        Run(0.2f);
        Tap(book.Object, "PreviousTip");
        Assert.Equal((2, 0f), (book.gachaGearSetTip.CurIndex, book.m_scroll.ScrollPosition));
    }

    [Fact]
    public void The_back_key_closes_the_guide_before_the_book()
    {
        UI_GachaGearSetPopup book = Open(isShopMode: false);
        book.OnClickGuide();
        Windows.TouchBackButtonClose(true);
        Run(0.5f);
        Assert.Equal((false, book), (book.gachaGearSetTip.Object.Active, Windows.GetPopup<UI_GachaGearSetPopup>()));
        Windows.TouchBackButtonClose(true);
        Run(0.5f);
        Assert.Null(Windows.GetPopup<UI_GachaGearSetPopup>());
    }
}
