using Q4;
using vexa;

namespace Plumefrolic.Tests;

public sealed class BannerTests
{
    [Theory]
    [InlineData("notice", "", eBANNER_TYPE.VEXA, "")]
    [InlineData("market", "", eBANNER_TYPE.VEXA, "link")]
    [InlineData("interwork", "", eBANNER_TYPE.NONE, "")]
    [InlineData("interwork", "{\"api\":\"open/menu/gacha/event\"}", eBANNER_TYPE.MENU, "GACHA,EVENT")]
    [InlineData("interwork", "{\"api\":\"open\\/POPUP\"}", eBANNER_TYPE.POPUP, "link")]
    [InlineData("interwork", "{\"api\":\"open/nowhere/gacha\"}", eBANNER_TYPE.NONE, "")]
    [InlineData("interwork", "{\"api\":\"open\"}", eBANNER_TYPE.NONE, "link")]
    [InlineData("interwork", "[broken", eBANNER_TYPE.NONE, "link")]
    public void A_banner_opens_its_link(string kind, string interwork, eBANNER_TYPE type, string url)
    {
        var info = new PromotionBannerInfo
        {
            pid = 7, typeLink = kind, linkUrl = "link", interworkData = interwork,
            displayStartDate = "12/24/2030"
        };
        BannerData banner = info.ToBannerData();
        Assert.Equal((type, url, type == eBANNER_TYPE.VEXA ? 7 : 0), (banner.bannerType, banner.url, banner.campaignId));
        Assert.Equal((new DateTime(2030, 12, 24), default), (banner.startDayTime, banner.endDayTime));
    }

    /// <summary>Links are converted to capitals, but not all tabs are named in capitals.</summary>
    [Fact]
    public void A_banner_leads_to_its_clan_menu_tab()
    {
        BannerData banner = new PromotionBannerInfo
        {
            typeLink = "interwork", interworkData = "{\"api\":\"open/menu/clan/shop\"}",
            displayStartDate = ""
        }.ToBannerData();
        var change = new MenuChange(banner.Menu) { IsShortCut = true, Tab = banner.MenuTab };
        Assert.Equal(TAB_DEFINE.Shop, change.WithTab<TAB_DEFINE>("TAB", static tab => tab).Metadata.Get("TAB", TAB_DEFINE.Max));
    }
}
