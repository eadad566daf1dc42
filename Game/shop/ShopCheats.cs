using System.Globalization;

namespace Plumefrolic;

/// <summary>Lets testers have stamps, and another day's offers.</summary>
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

    [CheatMenu("Cheat/SHOP/RenewalOneDayShop")]
    static void RenewStore() => Network.Send(new sGAME_REQ_CHEAT_SHOP_STORE_RENEWAL());
}
