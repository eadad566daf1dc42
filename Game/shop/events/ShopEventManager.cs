namespace Q4;

/// <summary>The events board: its current tabs, and their order.</summary>
public sealed partial class ShopEventManager : Singleton<ShopEventManager>
{
    List<ShopEventData> dicShopEventDatas = [];
    List<ShopEventOpenpriority> lstShopEventOpenpriorities = [];

    /// <summary>Whether the board has been opened since the game started.</summary>
    public bool isOpened { get; set; }

    IEnumerable<ShopEventData> VisibleRows => dicShopEventDatas.Where(static row => row.active && row.CheckCountry());

    public void Init()
    {
        dicShopEventDatas = BinaryParser.StartLoadData<ShopEventData>("POPUP_TABLE_data", autoArray: true);
        lstShopEventOpenpriorities = BinaryParser.StartLoadData<ShopEventOpenpriority>("POPUP_VIEW_TABLE_data");
        ParseBirdieStamps();
        isOpened = false;
    }

    /// <param name="isInTime">Whether to leave out what isn't running or is sold out. Boards for login days are never left out.</param>
    public List<ShopEventData> GetEventDataByTapType(EVENTMANEGE_TABTYPE tapType, bool isInTime) =>
        [.. VisibleRows.Where(row => row.Tabtype == tapType
            && (!isInTime || tapType is EVENTMANEGE_TABTYPE.EVENT_ATTENDANCE or EVENTMANEGE_TABTYPE.ATTENDANCE || IsInTime(row)))];

    public List<ShopEventData> GetEventDataByTapIndex(int tapIndex, bool isInTime = false) =>
        [.. VisibleRows.Where(row => row.tapSlotIndex == tapIndex && (!isInTime || IsInTime(row)))];

    bool IsInTime(ShopEventData row) => row.IsShowRemainTimeSpan() > TimeSpan.Zero && CheckShopItemComplete(row.tapSlotIndex);

    /// <summary>The tabs in the order of their first rows.</summary>
    public List<int> GetListTapIndex() => [.. VisibleRows.Select(static row => row.tapSlotIndex).Distinct()];

    /// <summary>The row of a tab that runs longest; null for a tab without rows.</summary>
    public ShopEventData? GetRemainTimeByTapIndex(int tapIndex) =>
        GetEventDataByTapIndex(tapIndex).MaxBy(static row => row.IsShowRemainTimeSpan());

    public List<CCashShopItemData> GetShopItemDatas(int tapIndex, bool isInTime) => [.. GetEventDataByTapIndex(tapIndex)
        .Where(row => !isInTime || row.IsShowRemainTimeSpan() > TimeSpan.Zero)
        .Select(static row => row.GetShopItemData()).OfType<CCashShopItemData>()];

    /// <returns>False if everything on the tab is sold out, unless the tab stays in that case.</returns>
    public bool CheckShopItemComplete(int tapIndex)
    {
        List<ShopEventData> rows = GetEventDataByTapIndex(tapIndex);
        if (rows.Exists(static row => row.soldOutAutoOff || row.Tabtype == EVENTMANEGE_TABTYPE.BIRDIE_STAMP)) return true;
        List<CCashShopItemData> offers = GetShopItemDatas(tapIndex, isInTime: true);
        return offers.Count == 0 || offers.Exists(static offer => Shop.GetRemainingPurchases(offer) > 0);
    }

    /// <summary>The tab with which the board opens: one for the player's level, or else any that is running; 0 if there is none.</summary>
    public int GetOpenTabFirst(EVENTMANEGE_TABTYPE tapType)
    {
        if (tapType is not (EVENTMANEGE_TABTYPE.EVENT_ATTENDANCE or EVENTMANEGE_TABTYPE.ATTENDANCE))
        {
            int level = Golfers.GetAllHaveCharacter().Values.Select(static golfer => golfer.level).DefaultIfEmpty().Max();
            foreach (ShopEventOpenpriority row in lstShopEventOpenpriorities)
                if (row.minLevel <= level && level <= row.maxLevel && GetEventDataByTapIndex(row.viewTapIndex, isInTime: true)
                    .Exists(static offer => offer.IsRelevant)) return row.viewTapIndex;
        }
        List<ShopEventData> runningRows = GetEventDataByTapType(tapType, isInTime: true);
        return runningRows.Count == 0 ? 0 : runningRows[Random.Shared.Next(runningRows.Count)].tapSlotIndex;
    }
}
