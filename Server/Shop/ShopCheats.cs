namespace Plumefrolic.Server;

/// <summary>Gives testers stamps and other offers of the day. Only available on a server that was started for testers.</summary>
sealed class ShopCheats(Shop shop, BoxStamps stamps)
{
    public void AddStamps(Player player, sGAME_REQ_CHEAT_GACHA_POINT request, sGAME_ANS_CHEAT_GACHA_POINT answer) =>
        (answer.type, answer.gachaPoint) = (request.type, stamps.Add(player, request.type, request.addGachaPoint));

    public void Renew(Player player, sGAME_REQ_CHEAT_SHOP_STORE_RENEWAL request, sGAME_ANS_CHEAT_SHOP_STORE_RENEWAL answer)
    {
        shop.ReplaceDailyOffers(player.Account);
        var info = new sGAME_ANS_SHOP_INFO();
        shop.GetInfo(player, new sGAME_REQ_SHOP_INFO(), info);
        (answer.shopBuyLimitInfo, answer.shopStoreInfo, answer.vBirdieStampInfo) =
            (info.shopBuyLimitInfo, info.shopStoreInfo, info.vBirdieStampInfo);
    }
}
