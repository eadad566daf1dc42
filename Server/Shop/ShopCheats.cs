namespace Plumefrolic.Server;

/// <summary>Gives testers stamps and other offers of the day. Only available on a server that was started for testers.</summary>
sealed class ShopCheats(Shop shop, BoxStamps stamps)
{
    public void Stamp(Player player, sGAME_REQ_CHEAT_GACHA_POINT request, sGAME_ANS_CHEAT_GACHA_POINT answer) =>
        (answer.type, answer.gachaPoint) = (request.type, stamps.Add(player, request.type, request.addGachaPoint));

    public void Renew(Player player, sGAME_REQ_CHEAT_SHOP_STORE_RENEWAL request, sGAME_ANS_CHEAT_SHOP_STORE_RENEWAL answer)
    {
        shop.Renew(player.Account);
        var shown = new sGAME_ANS_SHOP_INFO();
        shop.Tell(player, new sGAME_REQ_SHOP_INFO(), shown);
        (answer.shopBuyLimitInfo, answer.shopStoreInfo, answer.vBirdieStampInfo) =
            (shown.shopBuyLimitInfo, shown.shopStoreInfo, shown.vBirdieStampInfo);
    }
}
