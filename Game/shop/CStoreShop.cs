using System.Globalization;

namespace Plumefrolic;

/// <summary>The daily offers, which the server chooses for each player.</summary>
public sealed class CStoreShop : Singleton<CStoreShop>
{
    readonly Dictionary<ushort, CStoreShopData> m_storeItemDic =
        BinaryParser.StartLoadData<CStoreShopData>("SHOP_STORE_TABLE_data")
            .DistinctBy(static offer => offer.m_ID).ToDictionary(static offer => offer.m_ID);

    List<ushort> m_storeItemServerList = [];
    DateTime m_RefreshTime = DateTime.MaxValue;

    static string ONEDAY_TICKER_KEY => ServerFolder.GetSettingKey($"ONEDAY_TICKER_{Login.playerID}");

    public CStoreShopData? GetItemsById(ushort id) => m_storeItemDic.GetValueOrDefault(id);

    public void SetServerStoreItem(SHOP_STORE_INFO store)
    {
        if (Array.TrueForAll(store.shopStoreID, static id => id <= 0)) return;
        m_storeItemServerList = [.. store.shopStoreID.Where(static id => id > 0).Select(static id => (ushort)id)];
        m_RefreshTime = TimeManager.SetTime(store.resetDate);
        Changes.Mark();
    }

    /// <summary>Today's offers of the store.</summary>
    public IEnumerable<CCashShopItemData> GetOffers() =>
        Shop.IsBannedCountry(eITEM_TAB.DAILY_SHOP) ? [] : m_storeItemServerList
        .Zip(Shop.GetShopItems(eITEM_TAB.DAILY_SHOP),
            static (storeId, slotOffer) => CCashShop.GetItemsByStoreId(storeId, slotOffer)).OfType<CCashShopItemData>();

    /// <summary>
    /// Whether the offer is still available. A purchase only names the place in the daily store, where another offer may appear at
    /// midnight, while the player is still being asked about the old one. On other shelves, offers keep their places.
    /// </summary>
    public bool IsStillOffered(CCashShopItemData offer) => offer.m_itemTab != eITEM_TAB.DAILY_SHOP || GetOffers().Contains(offer);

    public bool IsRefreshTime() => ServerClock.GetServerCurrentTime() > m_RefreshTime;

    public string GetRemainTimeString() => ServerClock.GetRemainTimeString(m_RefreshTime, eTIME_FORMAT.BUY_REMAIN);

    /// <summary>Whether the player hasn't looked at today's offers yet.</summary>
    public bool IsOneDayTickerOn() => GetOffers()
        .Any() && !(DateTime.TryParse(Settings.Current.GetString(ONEDAY_TICKER_KEY, ""), CultureInfo.InvariantCulture,
            out DateTime lastLook)
        && lastLook.Date == ServerClock.GetCurrentTime().Date);

    public static void SaveOneDayTickerTime() =>
        Settings.Current.Set(ONEDAY_TICKER_KEY, ServerClock.GetCurrentTime().ToString("s", CultureInfo.InvariantCulture));
}
