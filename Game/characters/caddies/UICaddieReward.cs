namespace Plumefrolic;

/// <summary>What the caddies have picked up: a basket that is full once a day, or the time until then.</summary>
public sealed class UICaddieReward : Component, IRefreshable
{
    /// <summary>Its place among the free boxes. It costs nothing, but the shop knows when it may be opened again.</summary>
    const byte ShopSlot = 1;

    public Q4Text mTimer;
    public SceneObject mTimerObject;
    public SceneObject mAlarmObject;

    SecondTicker ticker;

    Q4Button Button => field ??= Object.Get<Q4Button>()!;

    static CCashShopItemData? Basket => Shop.GetItem(eSHOP_CATEGORY.BOX_FREE, ShopSlot, eSHOP_PAGE.NORMAL);

    public static bool CheckRewardAvailable() =>
        Golfers.GetCaddieCount() > 0 && Basket is { } basket && Shop.GetRemainingPurchases(basket) > 0;

    protected override void OnEnabled() => Refresh();

    public void Refresh()
    {
        Button.Interactable = true;
        ShowTime();
    }

    void ShowTime()
    {
        bool isReady = CheckRewardAvailable();
        (mAlarmObject.Active, mTimerObject.Active) = (isReady, !isReady);
        if (!isReady && Basket is { } basket)
            mTimer.text = CTextData.GetTextFormat("CADDIE_OWN_REWARD_03",
                TimeManager.GetRemainTimeString(Shop.GetTimeToWait(basket), eTIME_FORMAT.BUY_REMAIN));
    }

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) ShowTime();
    }

    public void OnClickCaddieReward()
    {
        if (CheckRewardAvailable()) Network.GAME_REQ_SHOP_BUY(Basket!, 1).AwaitWithButtonDisabled(Button, Refresh);
        else Windows.ShowInstancePopup("CADDIE_OWN_REWARD_04");
    }
}
