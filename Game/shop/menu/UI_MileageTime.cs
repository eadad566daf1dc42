namespace Plumefrolic;

/// <summary>Shows when the purchase limits for the stamp shop are reset.</summary>
public sealed class UI_MileageTime : Component
{
    public SceneObject objParent;
    public Q4Text refreshTimeTxt;

    SecondTicker ticker;

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        CCashShopItemData? limited = Shop.GetItemsByShopType(eITEM_TAB.MILEAGE_SHOP, eSHOP_CATEGORY.MILEAGE)
            .Find(static offer => offer.m_timeResetId > 0);
        objParent.Active = limited is not null;
        if (limited is not null) refreshTimeTxt.text = CTextData.GetTextFormat("SHOP_FULL_AGAIN_IN",
            ServerClock.GetRemainTimeString(ServerClock.GetResetTime((ushort)limited.m_timeResetId), eTIME_FORMAT.BUY_REMAIN));
    }
}
