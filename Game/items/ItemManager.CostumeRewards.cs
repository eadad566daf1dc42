/*
 * Loads what costumes give back, the pieces of costumes, the emoticons and the slot machines, then
 * answers lookups from dictionaries. ParseCostumeRewards fills them all and must run before the
 * queries. Emoticons don't come from a table here: they are converted from Emoticons.All, which
 * must be filled by then. Slot machines can be found by golfer or by id, and the costumes they
 * give are grouped under a group id.
 */
using static Q4.BinaryParser;

namespace Q4;

/// <content>Stat cards for costumes, fabrics, emoticons, and the costume slot machines.</content>
public sealed partial class ItemManager
{
    readonly Dictionary<int, int> costumeRewardStatCard = [];
    readonly Dictionary<eCHAR_TYPE, CostumeSlotMachineData> costumeSlotMachineScript = [];
    readonly Dictionary<int, CostumeSlotMachineData> costumeSlotMachineIdScript = [];
    readonly Dictionary<int, List<int>> costumeSlotMachineRewardScript = [];

    void ParseCostumeRewards()
    {
        // One count of cards for each rank; if a rank is repeated, its first row stays.
        foreach (CostumeStatCardReward row in StartLoadData<CostumeStatCardReward>("COSTUME_RETURN_CARD_data"))
            costumeRewardStatCard.TryAdd(row.rank, row.returnCardCnt);
        AddItems("COSTUME_PIECE_TABLE_data", ITEM_TYPE.COSTUME_PIECE);
        AddEmoticons();
        // Loaded once for both dictionaries, which index the same list by golfer and by machine
        // id.
        List<CostumeSlotMachineData> machines = StartLoadData<CostumeSlotMachineData>("COSTUME_SLOT_MACHINE_TABLE_data");
        costumeSlotMachineScript.AddRows(machines, machine => machine.charType);
        costumeSlotMachineIdScript.AddRows(machines, machine => machine.slotMachineId);
        // A costume enters a group only once, however often the table repeats it: rows with 7, 7
        // and 9 give the group 7 and 9. The order of the table is kept.
        foreach (CostumeSlotMachineRewardData row in StartLoadData<CostumeSlotMachineRewardData>("COSTUME_SLOT_MACHINE_REWARD_data"))
            if (costumeSlotMachineRewardScript.GetOrAddList(row.groupId) is var group && !group.Contains(row.costumeId))
                group.Add(row.costumeId);
    }

    void AddEmoticons()
    {
        // An image has no text of its own to show as a name, so its chatText is used; other types
        // use text.
        foreach (EmoticonData emoticon in Emoticons.All)
            AddItem(new ItemData
            {
                table_idx = emoticon.mId, name = emoticon.type == eEMOTICON_TYPE.IMAGE ? emoticon.chatText : emoticon.text,
                path = emoticon.Picture, characterlimit = emoticon.charType,
            }, ITEM_TYPE.EMOTICON);
    }

    /// <summary>The items that replace clothes as material at the Tailor's.</summary>
    public List<ItemData> GetCostumePieces() =>
        [.. itemScript.Values.Where(static item => item.IsCostumePiece()).OrderBy(static item => item.table_idx)];

    /// <summary>
    /// A rank without a row gives 0 cards.
    /// </summary>
    public int GetCostumeRewardCard(int rank) => costumeRewardStatCard.GetValueOrDefault(rank);

    public IReadOnlyDictionary<int, int> GetCostumeRewardStatCard() => costumeRewardStatCard;

    public CostumeSlotMachineData? GetCostumeSlotMachineData(eCHAR_TYPE golfer) => costumeSlotMachineScript.GetValueOrDefault(golfer);

    public CostumeSlotMachineData? GetCostumeSlotMachineData(int machineId) => costumeSlotMachineIdScript.GetValueOrDefault(machineId);

    /// <summary>
    /// An unknown group gives an empty list, never null, so callers can loop over the result
    /// directly.
    /// </summary>
    public IReadOnlyList<int> GetCostumeSlotMachineRewardData(int groupId) =>
        costumeSlotMachineRewardScript.GetValueOrDefault(groupId) ?? [];
}
