namespace Plumefrolic;

/// <content>Purchases.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_SHOP_BUY(CCashShopItemData offer, ushort amount, long coupon = 0) => Send(new sGAME_REQ_SHOP_BUY
    {
        shopPage = (byte)offer.m_itemPage, shopCategory = (byte)offer.m_itemCategory, shopSlotId = offer.m_slotID,
        amount = amount, couponUniqueId = coupon,
    });

    void OnGameAnsShopInfo(sGAME_ANS_SHOP_INFO msg)
    {
        if (Accept(msg)) UpdateShop(msg.shopBuyLimitInfo, msg.shopStoreInfo, msg.vBirdieStampInfo);
    }

    void OnGameAnsCouponInfo(sGAME_ANS_COUPON_INFO msg)
    {
        if (!Accept(msg)) return;
        Account.MyCouponList.Clear();
        Account.MyCouponList.AddRange(msg.couponInfos);
    }

    static void UpdateShop(List<SHOP_BUY_LIMIT_INFO> limits, SHOP_STORE_INFO store, List<BIRDIE_STAMP_INFO> stamps)
    {
        Shop.ClearBuyInfo();
        limits.ForEach(Shop.SetBuyLimit);
        CStoreShop.Instance.SetServerStoreItem(store);
        stamps.ForEach(EventBoard.SetBirdieStampInfo);
    }

    void OnGameAnsCheatShopStoreRenewal(sGAME_ANS_CHEAT_SHOP_STORE_RENEWAL msg)
    {
        if (!Accept(msg)) return;
        UpdateShop(msg.shopBuyLimitInfo, msg.shopStoreInfo, msg.vBirdieStampInfo);
    }

    /// <summary>The remaining money already includes any money that was bought.</summary>
    void OnGameAnsShopBuy(sGAME_ANS_SHOP_BUY msg)
    {
        if (!Accept(msg)) return;
        Shop.SetBuyLimit(msg.shopBuyLimitInfo);
        Account.MyCouponList.Find(coupon => coupon.couponUniqueId == msg.useCoupon.couponUniqueId)?.couponCount = msg.useCoupon.couponCount;
        foreach (List<ITEM_INFO> rewards in msg.rewardItem) Items.setServerRewardInfo(rewards);
        Account.RememberMileage(); // so that a box only shows the stamps that it has earned itself
        Account.AddMoney(eITEM_TYPE.MILEAGE, (uint)msg.gainMileage);
        if (msg.payMoneyType == eITEM_TYPE.TICKET)
            Inventory.SetCount(InventoryManager.GetServerIndex(msg.paymentUniqueId, ITEM_TYPE.TICKET), msg.remainMoney);
        else Account.SetMoney(msg.payMoneyType, (uint)msg.remainMoney);
        if (msg.bonusItem.itemType > 0) Items.setServerRewardInfo(msg.bonusItem);
        if (Shop.GetItem((eSHOP_CATEGORY)msg.shopCategory, msg.shopSlotId, (eSHOP_PAGE)msg.shopPage) is not { } offer)
        {
            UIWindowManager.Instance?.ShowRewardPopup([.. msg.rewardItem.SelectMany(static rewards => rewards)]);
            return;
        }
        EventBoard.CheckBirdieStampItemBuy(offer);
        PaidPackages.Instance.ProcessPeriodGradePackage(offer, msg.shopBuyLimitInfo.buyDate);
        if (PremiumBasket.Instance.AddRewards(msg.rewardItem) || UIRoundResultCupInFlag.TryShowRewards(offer, msg.rewardItem)) return;
        UIWindowManager.Instance?.ShowPurchase(offer, msg.rewardItem, isFullPrice: msg.payMoneyType == offer.m_needType
            && msg.useCoupon.couponUniqueId == 0);
    }

    public SentRequest GAME_REQ_ROTATION_GEAR_BOX_DATA() => Send(new sGAME_REQ_ROTATION_GEAR_BOX_DATA());

    /// <summary>Ignores the error for a season that isn't open.</summary>
    void OnGameAnsRotationGearBoxData(sGAME_ANS_ROTATION_GEAR_BOX_DATA msg)
    {
        if (msg.err != (ushort)eNETWORK_ERROR_MSG.NERR_NOT_OPENED && Accept(msg)) Shop.SetRotationGearBoxData(msg);
    }

    public SentRequest GAME_REQ_ROTATION_GEAR_BOX_BUY(int season, eROTATION_GEAR_BOX_TYPE type) =>
        Send(new sGAME_REQ_ROTATION_GEAR_BOX_BUY { rotationSeason = season, type = type });

    void OnGameAnsRotationGearBoxBuy(sGAME_ANS_ROTATION_GEAR_BOX_BUY msg)
    {
        if (ShowKnownError(msg, (eNETWORK_ERROR_MSG.NERR_RE_TRY, "SHOP_ROTATION_GEAR_BOX_TEXT_5")))
        {
            Shop.ForgetRotationGearBox();
            Shop.RequestRotationGearBox();
            return;
        }
        if (!Accept(msg)) return;
        Account.RememberMileage();
        Items.SetServerPaymentInfo(msg.useItem);
        Items.setServerRewardInfo(msg.rewards);
        UIWindowManager.Instance?.ShowGachaResult(
            new BoxPrizes(Shop.RotationGearBoxes[0].icon, msg.rewards, IsPrecious: true));
    }
}
