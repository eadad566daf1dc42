namespace Q4;

/// <summary>All items and abilities of the game, by their numbers.</summary>
public sealed partial class ItemManager : Singleton<ItemManager>
{
    readonly Dictionary<int, ItemData> itemIndexDic = [];
    readonly Dictionary<long, AbilityData> abilityScript = [];

    public void Parse()
    {
        itemIndexDic.Clear();
        abilityScript.Clear();
        foreach (ItemData item in BinaryParser.StartLoadData<ItemData>("COSTUME_TABLE_data")) AddItemToIndexDic(item.table_idx, item);
        ParseSpendItems();
    }

    /// <summary>The first item of a number stays.</summary>
    public void AddItemToIndexDic(int idx, ItemData item)
    {
        if (!itemIndexDic.TryAdd(idx, item)) Log.Error($"SetItemData{idx} is already exits");
    }

    public ItemData GetItem(int tableIndex) => itemIndexDic.GetValueOrDefault(tableIndex, ItemData.NULL);

    public static bool IsMoneyType(eITEM_TYPE type) =>
        type is eITEM_TYPE.CASH or eITEM_TYPE.PAY_CASH or eITEM_TYPE.GOLD or eITEM_TYPE.CUPIN_KEY
        or eITEM_TYPE.COIN or eITEM_TYPE.CLUB_COIN or eITEM_TYPE.MILEAGE or eITEM_TYPE.TEAMRANKING_COIN or eITEM_TYPE.EVENT_TICKET
        or eITEM_TYPE.FRIENDSHIP_POINT;

    public void AddAbilityData(AbilityData ability, ABILITY_SOURCE source)
    {
        if (ability.idx > 0 && abilityScript.TryAdd(ability.idx, ability)) ability.Init(source);
    }

    public AbilityData? GetAbilityData(long id) => abilityScript.GetValueOrDefault(id);
}
