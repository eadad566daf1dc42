namespace Plumefrolic;

/// <summary>What a range of places, or of distances to the pin, brings.</summary>
public sealed class SingleLeagueReward
{
    [ExcelKey("LEAGUE_REWARD_INDEX")] public uint league_reward_index;
    [ExcelKey("REWARD_CONDITION")] public eSINGLE_REWARD_CONDITION reward_condition;
    [ExcelKey("MIN")] public uint min;
    [ExcelKey("MAX")] public uint max;
    [ExcelKey("REWARD_TYPE_1")] public eITEM_TYPE reward_type_1;
    [ExcelKey("REWARD_ID_1")] public uint reward_id_1;
    [ExcelKey("REWARD_COUNT_1")] public uint reward_count_1;
    [ExcelKey("REWARD_TYPE_2")] public eITEM_TYPE reward_type_2;
    [ExcelKey("REWARD_ID_2")] public uint reward_id_2;
    [ExcelKey("REWARD_COUNT_2")] public uint reward_count_2;

    /// <summary>One or two items.</summary>
    public IEnumerable<ITEM_INFO> Items
    {
        get
        {
            if (reward_count_1 > 0) yield return Item(reward_type_1, reward_id_1, reward_count_1);
            if (reward_count_2 > 0) yield return Item(reward_type_2, reward_id_2, reward_count_2);
        }
    }

    static ITEM_INFO Item(eITEM_TYPE type, uint id, uint count) =>
        new() { itemType = (byte)type, itemId = (int)id, itemCount = (int)count };
}
