/*
 * Registers the consumables in two forms, their details in spendItemScript and their items in
 * itemScript, and links each item to its details through spendInfo.
 */
namespace Q4;

/// <content>What is used up in a round.</content>
public sealed partial class ItemManager
{
    readonly Dictionary<int, SpendItemData> spendItemScript = [];

    public IReadOnlyDictionary<int, SpendItemData> GetSpendItemScriptDic() => spendItemScript;

    /// <summary>The first one of its kind.</summary>
    public SpendItemData? GetSpendItem(eSPEND_TYPE type) => spendItemScript.Values.FirstOrDefault(item => item.type == type);

    void ParseSpendItems()
    {
        spendItemScript.Clear();
        foreach (SpendItemData item in BinaryParser.StartLoadData<SpendItemData>("SPEND_ITEM_TABLE_data")) spendItemScript.TryAdd(item.table_idx, item);
        // The second reading of the table relies on the first, since the indexer below throws for
        // a number without details. Rows that repeat a number share the first details.
        foreach (ItemData item in BinaryParser.StartLoadData<ItemData>("SPEND_ITEM_TABLE_data"))
        {
            item.spendInfo = spendItemScript[item.table_idx];
            AddItemToIndexDic(item.table_idx, item);
        }
    }
}
