using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class RewardTests : WorldTest
{
    const string Items = """
        ID:int,NAME:text,DESC:text,IMG_ICON:text,TYPE:ITEM_TYPE,RANK:eITEM_RANK,FASHION_ID:short
        7,CAP,CAP_DESC,ICON_CAP,HEAD,NORMAL,0
        """;

    [Theory]
    [InlineData(eITEM_TYPE.GOLD, 50000, 0, "TOP_ICON_GOLD")]
    [InlineData(eITEM_TYPE.GOLD, 1999, 2, "UM_TOUR_GOLD_01")]
    [InlineData(eITEM_TYPE.GOLD, 2000, 2, "UM_TOUR_GOLD_02")]
    [InlineData(eITEM_TYPE.GOLD, 14000, 2, "UM_TOUR_GOLD_05")]
    [InlineData(eITEM_TYPE.PACKAGE, 1, 0, "package")]
    [InlineData(eITEM_TYPE.CADDIE, 1, 0, "CARD_CAD_IMG_P02")]
    [InlineData(eITEM_TYPE.COIN, 1, 0, "ICON_REWARD")]
    [InlineData(eITEM_TYPE.COSTUME, 1, 0, "")]
    public void Every_reward_has_its_picture(eITEM_TYPE type, int id, int format, string icon) =>
        Assert.Equal(icon, CUtil.GetRewardIconImageName(type, id, format));

    [Theory]
    [InlineData(0, "0")]
    [InlineData(999, "999")]
    [InlineData(1000, "1,000")]
    [InlineData(1234567, "1,234,567")]
    [InlineData(-1234567, "-1234567")]
    public void Amounts_of_money_are_easy_to_read(long amount, string text) => Assert.Equal(text, CUtil.GetMoneyCommaString(amount));

    [Fact]
    public void An_icon_shows_its_reward()
    {
        using var content = new PackedContent(("tables/COSTUME_TABLE.csv", Items),
            ("texts/11_ETC.csv", "KEY,ENG\nCAP,Feather cap\nCAP_DESC,Made for windy days.\n"
                + "COIN,Match coin\nCOIN_MATCH_DESC,From matches.\n"));
        Assert.Empty(content.Errors);
        ItemManager.Instance.Parse();
        CTextData.Instance.Parse();
        UIMiniTooltipLauncher launcher = new Engine.SceneObject("icon").Add<UIMiniTooltipLauncher>();

        CUtil.SetMiniTooltipLauncher(launcher, eITEM_TYPE.COSTUME, 7);
        Assert.Equal((7, "<color=#ffde00ff>Feather cap</color>\nMade for windy days."),
            (launcher.tableIndex, launcher.tooltipUpdateText!()));

        CUtil.SetMiniTooltipLauncher(launcher, eITEM_TYPE.COIN, 7);
        Assert.Equal((0, "<color=#ffde00ff>Match coin</color>\nFrom matches."), (launcher.tableIndex, launcher.tooltipUpdateText!()));

        CUtil.SetMiniTooltipLauncher(launcher, eITEM_TYPE.COSTUME, 8);
        Assert.Null(launcher.tooltipUpdateText);
    }
}
