using System.Globalization;

namespace Plumefrolic;

/// <summary>Lets testers have stamps, and another day's offers.</summary>
static class ShopCheats
{
    [CheatMenu("Cheat/Shop/Stamps", Help = "0 for those of gear, 1 for those of clothes, and how many")]
    static void GetStamps(string kind, string count) => Network.Send(new sGAME_REQ_CHEAT_GACHA_POINT
    {
        type = Enum.Parse<eGACHA_POINT_TYPE>(kind), addGachaPoint = int.Parse(count, CultureInfo.InvariantCulture),
    });

    [CheatMenu("Cheat/Shop/OtherOffers")]
    static void RenewStore() => Network.Send(new sGAME_REQ_CHEAT_SHOP_STORE_RENEWAL());
}
