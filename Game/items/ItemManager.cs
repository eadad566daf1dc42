using static Q4.BinaryParser;

namespace Q4;

/// <summary>All items and abilities of the game, by their numbers. Filled once; afterwards it only answers.</summary>
public sealed partial class ItemManager : Singleton<ItemManager>
{
    readonly Dictionary<int, ItemData> itemScript = [];

    /// <summary>Later tables refer to earlier ones. If two items have the same number, the first one stays.</summary>
    public void Parse()
    {
        foreach (GearDefineData row in StartLoadData<GearDefineData>("GEAR_DEFINE_data")) GearDefine = row;
        AddItems("COSTUME_TABLE_data");
        ParseGear();
        ParseGearSets();
        AddItems("GEAR_GEARPIECE_TABLE_data");
        AddItems("GEAR_SCROLL_TABLE_data");
        ParseSellPrices();
        ParseGearGrowth();
        ParseSkillCards();
        ParseConsumables();
        ParseCostumeRewards();
        ParsePowerGap();
        ParseGearSlot("GEAR_SLOT_TABLE_data");
    }

    void AddItems(string table, ITEM_TYPE? type = null)
    {
        foreach (ItemData item in StartLoadData<ItemData>(table)) AddItem(item, type ?? item.type);
    }

    void AddItem(ItemData item, ITEM_TYPE type)
    {
        item.type = type;
        itemScript.TryAdd(item.table_idx, item);
    }

    /// <summary>Reads each row twice: as the item and as its details.</summary>
    static IEnumerable<(ItemData Item, T Detail)> LoadPairs<T>(string table) where T : new() =>
        StartLoadData<ItemData>(table).Zip(StartLoadData<T>(table));

    void ParseGear()
    {
        foreach ((ItemData item, GearItemData gear) in LoadPairs<GearItemData>("GEAR_TABLE_data"))
        {
            item.gearInfo = gear;
            AddItem(item, item.type);
            if (gear.setGroupID == 0) continue;
            if (!gearSetGroupScript.TryGetValue(gear.setGroupID, out Dictionary<ITEM_TYPE, ItemData>? set))
                gearSetGroupScript[gear.setGroupID] = set = [];
            set.TryAdd(item.type, item);
        }
    }

    /// <summary>For items of other tables. The first item of a number stays.</summary>
    public void AddItemToIndexDic(int idx, ItemData item)
    {
        if (!itemScript.TryAdd(idx, item)) Log.Error($"SetItemData{idx} is already exits");
    }

    /// <summary>Reports an unknown item to the player if the gear menu is open.</summary>
    public ItemData GetItem(int tableIndex)
    {
        if (itemScript.TryGetValue(tableIndex, out ItemData? item)) return item;
        ReportMissing(tableIndex);
        return ItemData.NULL;
    }

    /// <summary>Null if there is no such item; nothing is reported.</summary>
    public ItemData? Find(int tableIndex) => itemScript.GetValueOrDefault(tableIndex);

    static void ReportMissing(long id)
    {
        if (id > 0 && UIWindowManager.Instance is { CurrentMenu: eMENU_MODE.GEAR } windows)
            windows.ShowMessagePopup(CTextData.GetTextFormat("GEAR_CAUTION_005", id));
    }

    public string GetPath(int itemId) => GetItem(itemId).path;

    public short GetMeshId(int itemId) => GetItem(itemId).ResourceID;

    public short GetTextureId(int itemId) => GetItem(itemId).ColorID;

    public short GetHairTextureId(int itemId) => GetItem(itemId).HairColorID;

    ItemData GetFirstItem(Func<ItemData, bool> predicate) => itemScript.Values.FirstOrDefault(predicate, ItemData.NULL);

    public ItemData GetGearPiece(eITEM_RANK rank) => GetFirstItem(item => item.IsGearPiece() && item.rank == rank);

    public ItemData GetCaddieFood(eCADDIE_FOOD food) => GetFirstItem(item => item.IsCaddieFood() && item.caddieFoodInfo.m_FoodType == food);

    public ItemData GetScrolItem(int itemId) =>
        itemScript.TryGetValue(itemId, out ItemData? item) && item.IsScroll() ? item : ItemData.NULL;

    public List<ItemData> GetAllCostumeItemFromScript(bool withPieces) =>
        [.. itemScript.Values.Where(item => item.IsCostume() || withPieces && item.IsCostumePiece())];

    /// <summary>Null if the kind is no costume.</summary>
    public List<ItemData>? GetCostumeItemList(eCHAR_TYPE golfer, ITEM_TYPE costumeType) =>
        costumeType is < ITEM_TYPE.CLOTHES or > ITEM_TYPE.BACK
        ? null : [.. itemScript.Values.Where(item => item.type == costumeType && item.characterlimit == golfer)];

    /// <summary>All costumes of a golfer, by their parts.</summary>
    public Dictionary<ITEM_TYPE, List<ItemData>> GetCostumeItemByType(eCHAR_TYPE golfer) => itemScript.Values
        .Where(item => item.IsCostume() && item.characterlimit == golfer).GroupBy(item => item.type)
        .ToDictionary(part => part.Key, part => part.ToList());
}
