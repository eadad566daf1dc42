/*
 * Checks which parts of the shop are closed in the player's country, which comes from the system's
 * language tag. Bans are registered per shelf with CCashShop, which then answers for a single
 * shelf or a whole department. CStoreShop must follow the same bans for its daily offers and their
 * badge.
 */
using Engine;
using NetMessage;
using Plumefrolic.Desktop;

namespace Plumefrolic.Tests;

public sealed class BannedShelfTests : WorldTest
{
    /// <summary>
    /// Both the bar and the comma separate countries. Without a language tag, no listed country
    /// matches, but ALL still does.
    /// </summary>
    [Theory]
    [InlineData("ko-KR", "KR | JP,US", true)]
    [InlineData("en-US", "KR | JP,US", true)]
    [InlineData("en-GB", "KR | JP,US", false)]
    [InlineData("", "KR", false)]
    [InlineData("", "ALL", true)]
    public void A_department_closes_only_where_the_law_closes_all_its_shelves(string system, string countries, bool isBanned)
    {
        GameProgram.OpenContent(TextWriter.Null);
        SystemLanguage.Tag = system;
        CCashShop shop = CCashShop.Instance;
        // A shelf may be registered twice. The list that follows must still take effect after this
        // one.
        shop.AddBannedCountry(new CShopCountryBanned
        {
            m_itemCategory = eSHOP_CATEGORY.BOX, m_itemTab = eITEM_TAB.BOX_PREMIUM,
            stringBannedCountryCode = "CN"
        });
        shop.AddBannedCountry(new CShopCountryBanned
        {
            m_itemCategory = eSHOP_CATEGORY.BOX, m_itemTab = eITEM_TAB.BOX_PREMIUM,
            stringBannedCountryCode = countries
        });
        Assert.Equal((isBanned, isBanned),
            (shop.IsBannedCountry(eITEM_TAB.BOX_PREMIUM), shop.IsBannedCountryMainTab(GACHA_MENU_PANEL.CLASH_BOX)));
        // A second shelf without any banned country opens the department again, while the first
        // shelf stays closed as before.
        shop.AddBannedCountry(new CShopCountryBanned { m_itemCategory = eSHOP_CATEGORY.BOX, m_itemTab = eITEM_TAB.BOX_GOLD });
        Assert.Equal(
            (isBanned, false), (shop.IsBannedCountry(eITEM_TAB.BOX_PREMIUM), shop.IsBannedCountryMainTab(GACHA_MENU_PANEL.CLASH_BOX)));
    }

    /// <summary>The counter has a shelf for them, too, and a badge would lead nowhere.</summary>
    [Theory]
    [InlineData("ALL", false)]
    [InlineData("", true)]
    public void Banned_daily_offers_are_neither_shown_nor_announced(string countries, bool isSold)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        // The offers must exist before the ban. Otherwise, the banned case would pass with an
        // empty shop.
        CStoreShop.Instance.SetServerStoreItem(new SHOP_STORE_INFO { shopStoreID = [1, 16, 2] });
        CCashShop.Instance.AddBannedCountry(new CShopCountryBanned
        {
            m_itemCategory = eSHOP_CATEGORY.DAILY,
            m_itemTab = eITEM_TAB.DAILY_SHOP, stringBannedCountryCode = countries
        });
        Assert.Equal((isSold, isSold), (CStoreShop.Instance.GetOffers().Any(), CStoreShop.Instance.IsOneDayTickerOn()));
    }
}
