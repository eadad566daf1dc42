namespace Q4;

/// <content>What the player has seen today, according to the player's own calendar.</content>
public sealed partial class ShopEventManager
{
    const string SHOP_EVENT_MANAGE_DATA_KEY = "ShopEventManageLocalData";

    ShopEventLocalData? localData;

    ShopEventLocalData LocalData => localData ??= Saves.Load<ShopEventLocalData>(SHOP_EVENT_MANAGE_DATA_KEY) ?? new ShopEventLocalData();

    /// <summary>Clears the data for another player.</summary>
    public void ResetMemoryData() => (isOpened, localData) = (false, null);

    static DateTime Today => Clock.Now.Date;

    void Save() => Saves.Save(SHOP_EVENT_MANAGE_DATA_KEY, LocalData);

    /// <summary>Marks a tab as seen.</summary>
    public void ChecNewAlram(int tapIndex)
    {
        if (!GetNewAlramState(tapIndex)) return;
        LocalData.CheckTickers[tapIndex] = Today;
        Save();
    }

    /// <summary>Whether the player hasn't looked at a tab today.</summary>
    public bool GetNewAlramState(int tapIndex) => LocalData.CheckTickers.GetValueOrDefault(tapIndex) != Today;

    /// <summary>Whether there is an offer on a tab that the player hasn't opened today.</summary>
    public bool HasUnseenOffers => GetListTapIndex().Exists(HasUnseenOffer);

    /// <inheritdoc cref="HasUnseenOffers"/>
    public bool HasUnseenOffer(int tapIndex) =>
        GetNewAlramState(tapIndex) && GetEventDataByTapIndex(tapIndex, isInTime: true).Exists(static row =>
            (row.Tabtype is EVENTMANEGE_TABTYPE.PACKAGE_COSTUME or EVENTMANEGE_TABTYPE.PACKAGE || ShouldRemind(row)) && row.IsRelevant);

    /// <summary>Whether the row announces something in another menu. Permanent things aren't announced every day.</summary>
    static bool ShouldRemind(ShopEventData row) => row.HasOpenPage && row.Times.End != DateTime.MaxValue;

    public void SetNotToday(bool notToday)
    {
        LocalData.NotToday = notToday ? Today : null;
        Save();
    }

    /// <summary>Whether the board may open by itself.</summary>
    public bool IsShowToday() => LocalData.NotToday != Today;
}
