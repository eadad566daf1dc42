namespace Q4;

/// <content>Lists of gear and cards in the order that the player has chosen.</content>
public sealed partial class InventoryManager
{
    /// <summary>From this rank on, gear can be reset in more than its levels.</summary>
    const int MinResetRank = (int)eITEM_RANK.LEGENDARY;

    public static eGEAR_SORT SortType
    {
        get => (eGEAR_SORT)Settings.Current.GetInt(GearSortDefine.SORT_TYPE_KEY, (int)eGEAR_SORT.PERFORMANCE);
        set => Settings.Current.Set(GearSortDefine.SORT_TYPE_KEY, (int)value);
    }

    public static bool IsSortDescending
    {
        get => Settings.Current.GetInt(GearSortDefine.ORDER_TYPE_KEY, 1) != 0;
        set => Settings.Current.Set(GearSortDefine.ORDER_TYPE_KEY, value ? 1 : 0);
    }

    /// <summary>The sort keys, worked out once per item rather than for each comparison.</summary>
    readonly record struct SortEntry(ServerItemData Item, int First, int Second, int Third);

    List<ServerItemData> GetSorted(Func<ItemData, bool> predicate, Func<ServerItemData, SortEntry> createEntry)
    {
        List<SortEntry> entries = [];
        foreach (ServerItemData item in haveItems.Values)
            if (predicate(item.itemInfo)) entries.Add(createEntry(item));
        int sign = IsSortDescending ? 1 : -1;
        entries.Sort((a, b) => sign * Compare(a, b));
        return entries.ConvertAll(static entry => entry.Item);
    }

    static int Compare(SortEntry a, SortEntry b) =>
        a.First != b.First ? b.First.CompareTo(a.First)
            : a.Second != b.Second ? b.Second.CompareTo(a.Second)
            : a.Third != b.Third ? b.Third.CompareTo(a.Third)
            : a.Item.server_idx.CompareTo(b.Item.server_idx);

    public List<ServerItemData> GetSortedHaveGearList() => GetSorted(static item => item.IsGear(), CreateGearEntry);

    public List<ServerItemData> GetSortedHaveGearList(ITEM_TYPE gearType) => GetSorted(item => item.type == gearType, CreateGearEntry);

    /// <summary>Kinds of gear stay together.</summary>
    static SortEntry CreateGearEntry(ServerItemData gear) => SortType == eGEAR_SORT.RANK
        ? new SortEntry(gear, -(int)gear.itemInfo.type, gear.rank, gear.enchant_count)
        : new SortEntry(gear, -(int)gear.itemInfo.type, gear.GetOverallStat(), gear.rank);

    public List<ServerItemData> GetSortedHaveSkillCardList() =>
        GetSorted(static item => item.IsSkillCard(), static card => SortType == eGEAR_SORT.RANK
            ? new SortEntry(card, card.rank, card.enchant_count, card.GetMajorStat())
            : new SortEntry(card, card.GetMajorStat(), card.rank, card.enchant_count));

    public List<ServerItemData> GetSortedHaveGearPieceList() =>
        [.. haveItems.Values.Where(static item => item.itemInfo.IsGearPiece()).OrderBy(static item => item.itemInfo.rank)];

    IEnumerable<ServerItemData> UnlockedGear => haveItems.Values.Where(static item => item.is_lock == 0 && item.itemInfo.IsGear());

    /// <summary>Gear that can hand its levels on.</summary>
    public List<ServerItemData> GetTransferMatList(byte rank, int enchantCount, ITEM_TYPE itemType) => [.. UnlockedGear
        .Where(gear => gear.equip_char_slot == ServerItemData.NOBODY && gear.rank == rank && gear.itemInfo.type == itemType
            && gear.enchant_count > enchantCount)];

    /// <summary>Gear that can be used up to fit another piece of its set.</summary>
    public List<ServerItemData> GetFittingMatList(ulong baseGearIndex, int SetGroupId) => [.. UnlockedGear
        .Where(gear => gear.equip_char_slot == ServerItemData.NOBODY && gear.server_idx != baseGearIndex && SetGroupId > 0
            && gear.itemInfo.gearInfo.setGroupID == SetGroupId && CanBeFitted(gear))];

    static bool CanBeFitted(ServerItemData gear) => gear.rank >= Items.GearDefine.gearFittingOpenGrade;

    /// <summary>Gear that a ticket works on. What golfers wear comes first.</summary>
    public List<ServerItemData> GetResetGearList(eTICKET_TYPE ticketType) => [.. UnlockedGear.Where(gear => CanBeReset(gear, ticketType))
        .OrderBy(static gear => gear.equip_char_slot).ThenBy(static gear => gear.itemInfo.type)
        .ThenByDescending(static gear => gear.GetOverallStat()).ThenByDescending(static gear => gear.server_idx)];

    /// <summary>Whether a ticket can be used on a piece.</summary>
    public static bool CanBeReset(ServerItemData gear, eTICKET_TYPE ticketType) => gear.is_lock == 0 && ticketType switch
    {
        eTICKET_TYPE.GEAR_GRADE_BONUS_RESET => gear.rank >= MinResetRank,
        eTICKET_TYPE.GEAR_ENCHANT_REDIST => gear.rank >= MinResetRank && gear.enchant_count > 0,
        eTICKET_TYPE.GEAR_ENCHANT_INIT => gear.enchant_count > 0,
        eTICKET_TYPE.GEAR_FITTING_INIT => IsFitted(gear),
        eTICKET_TYPE.GEAR_FITTING_RESET => IsFitted(gear) && gear.equip_char_slot == ServerItemData.NOBODY,
        _ => false,
    };

    static bool IsFitted(ServerItemData gear) => CanBeFitted(gear) && gear.rank >= MinResetRank && gear.fitting_count > 0;
}
