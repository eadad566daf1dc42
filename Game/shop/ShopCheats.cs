using System.Globalization;

namespace Plumefrolic;

/// <summary>Lets testers get stamps, and other days' offers.</summary>
static class ShopCheats
{
    [CheatMenu("Cheat/Gacha/AddGearGachaPoint", Help = "How many stamps")]
    static void CheatGearGachaPoint(string count) => GetStamps(eGACHA_POINT_TYPE.eGEAR_GACHA_POINT, count);

    [CheatMenu("Cheat/Gacha/AddCostumeGachaPoint", Help = "How many stamps")]
    static void CheatCostumeGachaPoint(string count) => GetStamps(eGACHA_POINT_TYPE.eCOSTUME_GACHA_POINT, count);

    static void GetStamps(eGACHA_POINT_TYPE kind, string count) => Network.Send(new sGAME_REQ_CHEAT_GACHA_POINT
    {
        type = kind, addGachaPoint = int.Parse(count, CultureInfo.InvariantCulture),
    });

    /// <summary>Lasts until the game ends. The shop must be entered again to see the change.</summary>
    [CheatMenu("Cheat/Shop/Add Banned Info", Help = "BOX, BOX_PREMIUM, KR|JP")]
    static void AddBannedInfo(string stringShopCategory, string stringItemTab, string stringBannedCountry) =>
        Shop.AddBannedCountry(new CShopCountryBanned
        {
            m_itemCategory = Enum.Parse<eSHOP_CATEGORY>(stringShopCategory, ignoreCase: true),
            m_itemTab = Enum.Parse<eITEM_TAB>(stringItemTab, ignoreCase: true),
            stringBannedCountryCode = stringBannedCountry,
        });

    /// <summary>Asks how many scrolls to buy, as a shelf does.</summary>
    [CheatMenu("Cheat/Shop/BuyScroll")]
    static void BuyScrollTest()
    {
        if (Shop.GetShopItems(eITEM_TAB.ETC_SPEND)
            .FirstOrDefault(static offer => offer.m_rewardType == eITEM_TYPE.GEAR_SCROLL) is not { } scroll)
            throw new InvalidOperationException("No scrolls are sold.");
        UIWindowManager.Instance?.AskToBuy(scroll);
    }

    /// <summary>Buys one immediately, without asking.</summary>
    [CheatMenu("Cheat/SHOP/BuyTest", Help = "A thing of SHOP_TABLE")]
    static void CheatBuyGroupPackage(string slotId) =>
        (Shop.GetItem(int.Parse(slotId, CultureInfo.InvariantCulture))
            ?? throw new InvalidOperationException($"The shop has no {slotId}.")).Buy(1);

    /// <summary>Opens the shop from anywhere.</summary>
    [CheatMenu("Cheat/Shop/Select")]
    static void SelectShop() => UIWindowManager.Instance?.ShowShopSelect();

    [CheatMenu("Cheat/SHOP/RenewalOneDayShop")]
    static void RenewStore() => Network.Send(new sGAME_REQ_CHEAT_SHOP_STORE_RENEWAL());
}
