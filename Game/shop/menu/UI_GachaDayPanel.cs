namespace Plumefrolic;

/// <summary>The day's offers, with their remaining time.</summary>
public sealed class UI_GachaDayPanel : UI_GachaItemPanel
{
    /// <summary>Seconds between requests, in case the server's day is slightly longer.</summary>
    const float RequestInterval = 10f;

    public Q4Text refreshTimeTxt;

    float refreshTimer;

    protected override void OnEnabled()
    {
        bool isFirstLook = CStoreShop.Instance.IsOneDayTickerOn();
        base.OnEnabled();
        CStoreShop.SaveOneDayTickerTime();
        refreshTimer = 0f;
        if (!isFirstLook) return;
        foreach (InfinityCell card in m_List.DrawObject.Values) card.Object.Get<ClipPlayer>()?.Play("GOODS_COME");
    }

    protected override IEnumerable<CCashShopItemData> GetOffers(eITEM_TAB shelf) => CStoreShop.Instance.GetOffers();

    void RequestOffers()
    {
        refreshTimer = RequestInterval;
        Network.ForgetInformation(eSERVER_GAME_REQ.GAME_REQ_SHOP_INFO);
        Network.networkInfoHelper.RequestInfos([eSERVER_GAME_REQ.GAME_REQ_SHOP_INFO], () =>
        {
            if (!Object.ActiveInScene) return; // they are shown when the player comes back
            CStoreShop.SaveOneDayTickerTime();
            Refresh();
            ShowTime();
        });
    }

    /// <summary>Requests the new offers after midnight.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if ((refreshTimer -= Clock.Delta) > 0f) return;
        refreshTimer = 1f;
        if (CStoreShop.Instance.IsRefreshTime()) RequestOffers();
        ShowTime();
    }

    void ShowTime() => refreshTimeTxt.text = CTextData.GetTextFormat("SHOP_NEW_GOODS_IN", CStoreShop.Instance.GetRemainTimeString());
}
