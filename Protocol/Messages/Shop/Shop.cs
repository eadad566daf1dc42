/*
 * Loads shop state and buys from it; page, category and slot together identify a product.
 */
namespace NetMessage;

public sealed class sGAME_REQ_SHOP_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_SHOP_INFO : Answer
{
    public List<SHOP_BUY_LIMIT_INFO> shopBuyLimitInfo = [];
    public SHOP_STORE_INFO shopStoreInfo = new();
    public List<BIRDIE_STAMP_INFO> vBirdieStampInfo = [];
}

public sealed class sGAME_REQ_SHOP_BUY : AsyncSocketClass
{
    public byte shopPage;
    public byte shopCategory;
    public byte shopSlotId;
    public ushort amount;
    public long couponUniqueId;
}

public sealed class sGAME_ANS_SHOP_BUY : Answer
{
    public byte shopPage;
    public byte shopCategory;
    public byte shopSlotId;
    /// <summary>
    /// Names the currency that remainMoney counts, so read the two together.
    /// </summary>
    public eITEM_TYPE payMoneyType;
    public long paymentUniqueId;
    public int remainMoney;
    public List<List<ITEM_INFO>> rewardItem = [];
    public ITEM_INFO bonusItem = new();
    /// <summary>
    /// Starts as an object, not null, so a null test can't show whether a coupon was used.
    /// </summary>
    public COUPON_INFO useCoupon = new();
    public int gainMileage;
    public SHOP_BUY_LIMIT_INFO shopBuyLimitInfo = new();
}
